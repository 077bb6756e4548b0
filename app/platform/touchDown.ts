/** Whether a touch may already act when the finger comes down. */
export const actsAtTouchDown = true;
