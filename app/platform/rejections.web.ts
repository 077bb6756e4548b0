export const onRejection = (handler: (error: unknown) => void): void =>
  window.addEventListener('unhandledrejection', ({ reason }) => handler(reason));
