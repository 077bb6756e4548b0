/**
 * A browser gives the press to whatever lies under the finger when that is lifted, and lets only a
 * finished press choose files or make a call.
 */
export const actsAtTouchDown = false;
