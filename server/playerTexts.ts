import { Refusal } from './handlers';
import { Refused } from './refusals';
import { masked } from './wordFilter';

/*
 * What players write for others to read goes through here, whatever feature takes it: names of players and guilds by
 * `checkedName`, lines and announcements by `checkedLine`. Who hands in something else than the client sends is refused.
 */

/** Signs without a look of their own: they hide or turn round what stands beside them. Emoji are joined by one of them. */
const HIDDEN = /(?!\u200d)[\p{Cc}\p{Cf}\p{Co}\p{Cn}\p{Cs}\u2028\u2029]/gu;
/** Signs over and under a letter: piled up they cover the lines beside theirs. */
const PILES = /(\p{M}{3})\p{M}+/gu;
const SPACES = /\s+/gu;
/** They show nothing, and yet are letters to a computer. */
const SPACE_LIKE = /[\u115f\u1160\u2800\u3164\uffa0]/gu;
/** Joiners, variants and the like: between letters nobody sees them. */
const UNSEEN = /\p{Default_Ignorable_Code_Point}/gu;

/** A name as others see it: two that look the same are the same. */
export const seenAs = (name: string): string =>
  name.normalize().replace(SPACE_LIKE, ' ').replace(UNSEEN, '').replace(SPACES, ' ').trim();

function checked(text: string, longest: number): string {
  const clean = text.replace(SPACES, ' ').replace(HIDDEN, '').replace(PILES, '$1').trim();
  if (!seenAs(clean)) throw new Refusal(Refused.noText);
  if ([...clean].length > longest) throw new Refusal(Refused.longText);
  return clean;
}

/** A name as it is kept; whether somebody else has it is for the caller to find out. */
export function checkedName(text: string, longest: number): string {
  const name = checked(text, longest);
  if (masked(name) !== name) throw new Refusal(Refused.words);
  return name;
}

/** A line as others read it, with forbidden words masked. */
export const checkedLine = (text: string, longest: number): string => masked(checked(text, longest));
