import { refuse } from './handlers';
import { Refused } from './refusals';
import { masked } from './wordFilter';

/*
 * Checks everything that players write for others to read, in all features: names of players and guilds with `checkedName`,
 * lines and announcements with `checkedLine`. Empty and too long texts are refused.
 */

/** Invisible characters that hide or reverse the text beside them. The joiner U+200D stays, as emoji need it. */
const HIDDEN = /(?!\u200d)[\p{Cc}\p{Cf}\p{Co}\p{Cn}\p{Cs}\u2028\u2029]/gu;
/** Marks over and under a letter, from the fourth on: piled up they cover the neighbouring lines. */
const PILES = /(\p{M}{3})\p{M}+/gu;
const SPACES = /\s+/gu;
/** Characters that look like a space but count as letters. */
const SPACE_LIKE = /[\u115f\u1160\u2800\u3164\uffa0]/gu;
/** Joiners, variation selectors and the like: between letters they are invisible. */
const UNSEEN = /\p{Default_Ignorable_Code_Point}/gu;

/** A name as players see it: two names that look the same give the same text. */
export const seenAs = (name: string): string =>
  name.normalize().replace(SPACE_LIKE, ' ').replace(UNSEEN, '').replace(SPACES, ' ').trim();

function checked(text: string, longest: number): string {
  const clean = text.replace(SPACES, ' ').replace(HIDDEN, '').replace(PILES, '$1').trim();
  if (!seenAs(clean)) refuse(Refused.noText);
  if ([...clean].length > longest) refuse(Refused.longText);
  return clean;
}

/** A name in the form in which it is saved. The caller must check whether somebody else has it. */
export function checkedName(text: string, longest: number): string {
  const name = checked(text, longest);
  if (masked(name) !== name) refuse(Refused.words);
  return name;
}

/** A line as others read it, with forbidden words masked. */
export const checkedLine = (text: string, longest: number): string => masked(checked(text, longest));
