/** The tools live in the browser's console. */
export const startDeveloperTools =
  (_more: Record<string, unknown> = {}): (() => void) =>
  () =>
    undefined;
