/** Words that players may not write for others to read. */
const FORBIDDEN = /外挂|代练|私服/g;

export const masked = (text: string): string => text.replace(FORBIDDEN, (word) => '*'.repeat(word.length));

/** The answer of the word filter: whether a text holds such words, and the text with those masked. */
export function filterWords(text: string): object {
  const msg = masked(text);
  return { code: 0, data: { is: msg !== text, msg } };
}
