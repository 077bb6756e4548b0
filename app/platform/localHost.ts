// The machine that runs the emulator, as the emulator sees it.
export const localHost = 'http://10.0.2.2:8080';
