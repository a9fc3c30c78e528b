/** The last map: every player finds other workshops there, and can look for others again. */
export const SPECIAL_MAP = 13;
/** The kind of those without a level: nobody can take one that is held. */
export const SPECIAL = 99;
