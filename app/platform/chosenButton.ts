/** How a screen reader hears that a button is the chosen one of several. */
export const chosenButton = (isChosen: boolean | undefined) => ({ 'aria-selected': isChosen });
