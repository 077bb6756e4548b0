/** A name without a component. */
export const SlidingUpPanel = undefined;
