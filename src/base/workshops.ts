/** The last map, on which each player sees different workshops and can request others. */
export const SPECIAL_MAP = 13;
/** The kind of the workshops without a level; one that another player holds cannot be taken. */
export const SPECIAL = 99;
