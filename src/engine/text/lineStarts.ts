/** Never first in a line. */
const CLOSING = new Set('，。、；：！？）》】」』〉”’…—·％,.;:!?)]}%');
/** Never last in a line. */
const OPENING = new Set('（《【「『〈“‘([{');
const FIRST_WIDE = 0x2e80;

/**
 * Where lines begin when a text has only so much room: at line breaks, between words and between Chinese characters.
 * A word longer than a line is cut anywhere, or stands out. Spaces at the end of a line need no room.
 */
export function lineStarts(
  chars: readonly string[],
  widthOf: (index: number) => number,
  room: number,
  cutWords = true,
): number[] {
  const starts = [0];
  let start = 0;
  let width = 0;
  let chance = 0;
  const begin = (at: number): void => {
    starts.push(at);
    start = at;
    chance = at;
    width = 0;
  };
  for (let i = 0; i < chars.length; i++) {
    if (chars[i] === '\n') {
      begin(i + 1);
      continue;
    }
    if (i > start && mayBreak(chars[i - 1]!, chars[i]!)) chance = i;
    width += widthOf(i);
    if (width <= room || i === start || chars[i] === ' ') continue;
    if (chance === start && !cutWords) continue;
    // The word begins the next line and is gone through again there.
    if (chance > start) i = chance;
    begin(i);
    width = widthOf(i);
  }
  return starts;
}

function mayBreak(before: string, after: string): boolean {
  if (after === ' ' || CLOSING.has(after) || OPENING.has(before)) return false;
  return before === ' ' || isWide(before) || isWide(after);
}

function isWide(char: string): boolean {
  return char.codePointAt(0)! >= FIRST_WIDE;
}
