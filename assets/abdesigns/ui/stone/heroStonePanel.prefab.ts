import { image, label, SCREENS } from '../../../kit';
import { PRESS_SCALE } from '../../../kit/pieces/touch';
import { node } from '../../../prefab';
import { stonePlaces } from '../tysys/sysstone/pieces';

/* Three slots for stones on each side of a hero, with their tips pointing outwards. */

const [x, row] = [238, 132];
/** The x of the middle slots, closer to the hero because of the buttons to the next hero. */
const near = 204;
const { pieces, stoneItem, redNode } = stonePlaces([
  [-x, row],
  [-near, 0],
  [-x, -row],
  [x, -row],
  [near, 0],
  [x, row],
]);

const attrText = label({ name: 'Label', style: 'sign' });
const attr = image(`${SCREENS}/power`, { name: 'special', at: [0, -214], size: [230, 48] }).add(attrText);
const attrBtn = attr.with('Button', { pressScale: PRESS_SCALE });
attr.with('ClickScale', { rectW: 0, rectH: 40 });

export default node({ size: [720, 460] }, [...pieces, attr]).with('HeroStone/UIHeroStonePanel', {
  stoneItem,
  redNode,
  attrBtn,
  attrText,
});
