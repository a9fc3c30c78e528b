/** Characters that join with their neighbours: accents, parts of emoji, letters of flags. */
const JOINING = /[\p{M}\p{Cf}\p{Emoji_Modifier}\p{Regional_Indicator}]/u;

let segmenter: Intl.Segmenter | undefined;

/** Splits a text into characters as readers see them, so that no emoji is broken apart. */
export function charactersOf(text: string): string[] {
  // Some browsers have no `Segmenter`.
  if (!JOINING.test(text) || !('Segmenter' in Intl)) return [...text];
  segmenter ??= new Intl.Segmenter();
  return Array.from(segmenter.segment(text), ({ segment }) => segment).flatMap((segment) =>
    segment === '\r\n' ? [...segment] : segment,
  );
}
