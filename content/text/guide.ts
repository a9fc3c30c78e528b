import type { Texts } from '../content';
import { lessons, sentenceOf } from '../lessons';

/** What the tutorial says: the lessons hold their own words. */
export default Object.fromEntries(
  lessons.flatMap(({ system, news, steps }) =>
    [news, ...steps.map(({ says }) => says)].flatMap((text, at) =>
      text === undefined ? [] : [[sentenceOf(system, at), text]],
    ),
  ),
) satisfies Texts;
