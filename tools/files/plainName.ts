/** The name of a file without the ending of a compressed copy. */
export const plainName = (file: string): string => file.replace(/\.(br|gz)$/, '');
