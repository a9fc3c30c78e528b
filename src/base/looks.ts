/** The head and the frame that every player has from the start. They also stand in for unknown ones. */
export const FIRST_HEAD = 10999;
export const FIRST_FRAME = 1;
