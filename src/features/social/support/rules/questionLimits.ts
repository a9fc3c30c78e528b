/** Most characters of a question to the customer service. */
export const LONGEST_QUESTION = 300;
/** Most questions that a player can ask on one day. */
export const QUESTIONS_A_DAY = 10;
