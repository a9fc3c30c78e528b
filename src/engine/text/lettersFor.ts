import type { Label } from '../drawing/Label';
import { clock } from '../time/Clock';
import { familyOf } from './TextLook';

/** The longest wait in milliseconds. The system's font has replaced missing letters by then. */
const LONGEST = 2500;
/** Milliseconds between two looks. */
const STEP = 50;

export const letters = {
  /** Whether a text can be drawn in a font now; if not, its letters begin to load. Set by the screen. */
  areHere: (_family: string, _text: string): boolean => true,
};

/** Ends when a label can show this text; before that, it would stay empty. */
export async function lettersFor({ font, bold }: Label, text: string): Promise<void> {
  const { family } = familyOf(font, bold);
  for (let ms = 0; ms < LONGEST && !letters.areHere(family, text); ms += STEP) await clock.sleep(STEP);
}
