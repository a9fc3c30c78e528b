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
  409: ally(10, 30, '海水太淡，我来加点料！'),
  509: ally(8, 39, '冰也是水，它听我的。'),
  609: ally(7, 44, '打雷太吵了，我把云冻住。'),
  709: ally(16, 50, '火里的事，让雷来管！'),
  809: ally(20, 56, '沙漠好，从来不下雨。我开路！'),
  909: ally(12, 61, '路在泥里，也归我管！'),
  1009: ally(5, 69, '雷声再大，泡泡也不会破。'),
  1109: ally(15, 75, '天黑了，我带你们回家。'),
  1209: ally(1, 81, '一起走！山的那一边，就在前面！'),
};

const WORDS = 7162100;
/** The number of the text that an ally says, by the place of his pass in the list. */
export const allyText = (pass: PassId): number => WORDS + Object.keys(allies).indexOf(String(pass));
