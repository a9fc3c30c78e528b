/** The file of which this may be a packed form. */
export const plainName = (file: string): string => file.replace(/\.(br|gz)$/, '');
