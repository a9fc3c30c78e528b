/** Most characters of a question to the customer service. */
export const LONGEST_QUESTION = 300;
