/** What players may not write for others to read. */
const FORBIDDEN = /外挂|代练|私服/g;

/** The answer of the word filter: whether a text holds such words, and the text with those masked. */
export function filterWords(text: string): object {
  const msg = text.replace(FORBIDDEN, (word) => '*'.repeat(word.length));
  return { code: 0, data: { is: msg !== text, msg } };
}
