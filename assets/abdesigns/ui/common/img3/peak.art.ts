import { each, picture, sheet } from '../../../../art';
import { teal } from '../../../../kit/colours';
import { iconPicture, lettering, type LetteringLook, rowPicture } from '../../../../kit/draw';

const FIRST_EIGHT = [1, 2, 3, 4, 5, 6, 7, 8] as const;
const TEAMS = [1, 2, 3] as const;
const METALS = ['gold', 'silver', 'bronze', 'plain'] as const;

const bright: LetteringLook = {
  size: 34,
  colours: ['#FFFFFF', '#FFF0A0', '#FFC93C'],
  edge: '#4A1E10',
  edgeWidth: 7,
};
const calm: LetteringLook = { size: 34, colours: ['#FFFFFF', '#DDF6EE'], edge: teal.deep, edgeWidth: 7 };
const digit = (number: number, look: LetteringLook, size = 40) =>
  picture([size, size], lettering(size / 2, size / 2, String(number), { ...look, size: size * 0.85 }), {
    air: 4,
  });

/** Digits and signs of the peak arena: steps of a grade, places in a team, and the numbers of teams. */
export default sheet({
  ...each('ssqd_num_{0}', [1, 2], (step) => digit(step, bright, 48)),
  ...each('zd_sz_num{0}', FIRST_EIGHT, (place) => digit(place, calm, 28)),
  ...each('dfjj_dw_1_num{0}', TEAMS, (team) => digit(team, bright)),
  ...each('dfjj_dw_2_num{0}', TEAMS, (team) => digit(team, calm)),
  dfjj_btn_1: iconPicture('cycle', 'sky', 48),
  dfjj_btn_2: iconPicture('cycle', 'gold', 48),
  dfjj_btn_3: iconPicture('cancel', 'coral', 48),
  ...each('cm_ranking_word_bg{0}', [1, 2, 3, 4], (place) => rowPicture(METALS[place - 1])),
});
