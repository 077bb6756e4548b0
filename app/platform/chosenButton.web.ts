/** In a browser only tabs and rows can be selected; buttons are pressed. */
export const chosenButton = (isChosen: boolean | undefined) => ({ 'aria-pressed': isChosen });
