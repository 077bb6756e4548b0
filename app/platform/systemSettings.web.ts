/** A page can't open the settings of the machine. */
export const openSystemSettings = async (_screen: string): Promise<void> => undefined;
