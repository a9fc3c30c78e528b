/** Most players that one request may ask for. */
export const MOST_PEOPLE = 200;
