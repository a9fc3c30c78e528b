import type { PassId } from '../src/base/tables';
import type { Assist } from '../src/battle/engine/formulas/battleSides';

/**
 * A hero of the story who runs in when few fighters of the player are left. The enemies of his pass are stronger
 * (`special` in `tools/economy/numbers.ts`), so that the pass stays as hard as without him.
 */
interface Ally extends Assist {
  /** What he says as he comes. */
  says: string;
}

const ally = (family: number, lv: number, says: string): Ally => ({ family, grade: 4, lv, star: 10, says });

export const allies: Readonly<Record<PassId, Ally>> = {
  109: ally(1, 6, '撑住，山的那一边就在前面！'),
  209: ally(13, 9, '说了别喝她的汤！我来帮你们！'),
  309: ally(11, 12, '我的狐狸太淘气，我来管管。'),
};

const WORDS = 7162100;
/** The number of the text that an ally says, by the place of his pass in the list. */
export const allyText = (pass: PassId): number => WORDS + Object.keys(allies).indexOf(String(pass));
