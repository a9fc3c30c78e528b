/** What joins with its neighbours into one character: accents, parts of emoji, letters of flags. */
const JOINING = /[\p{M}\p{Cf}\p{Emoji_Modifier}\p{Regional_Indicator}]/u;

let segmenter: Intl.Segmenter | undefined;

/** A text cut into what readers take for one character each, so that no emoji falls apart. */
export function charactersOf(text: string): string[] {
  // Some browsers have no segmenter.
  if (!JOINING.test(text) || !('Segmenter' in Intl)) return [...text];
  segmenter ??= new Intl.Segmenter();
  return Array.from(segmenter.segment(text), ({ segment }) => segment).flatMap((segment) =>
    segment === '\r\n' ? [...segment] : segment,
  );
}
