import { atBottom, belowNotch, button, image, labelOf, roundButton, SCREENS, touchable } from '../../../kit';
import { node } from '../../../prefab';

/* The buttons to leave and for help above, and the buttons that change the board below. */

const btnClose = roundButton('back', { name: 'btnClose', at: [-306, 0] });
const btnTs = touchable({ name: 'btnTs', at: [306, 0] }, image(`${SCREENS}/round_help`));
const btnReset = button('blue', { name: 'btnReset', text: '重置', width: 170, size: 'small', at: [68, 0] });
const btnAuto2 = button('blue', {
  name: 'btnAuto2',
  text: 500061,
  width: 170,
  size: 'small',
  at: [252, 0],
});
const btnAuto = button('green', { name: 'btnAuto', text: '自动', width: 110, size: 'small', at: [-60, -96] });
const btnAYou = button('green', {
  name: 'btnAYou',
  text: '阿右：开',
  width: 150,
  size: 'small',
  at: [-200, -96],
});
const btnError = button('green', {
  name: 'btnError',
  text: '上报',
  width: 110,
  size: 'small',
  at: [60, -96],
});

const upper = [btnClose, btnTs, btnAuto, btnAYou, btnError];
for (const piece of upper) belowNotch(piece, piece === btnClose || piece === btnTs ? 10 : 108);
for (const piece of [btnReset, btnAuto2]) atBottom(piece, 12);

export default node({ size: [720, 1280] }, [...upper, btnReset, btnAuto2])
  .with('Widget', { isAlignTop: true, isAlignBottom: true })
  .with('xiaoXiao/UIXiaoBtnNode', {
    btnReset,
    btnError,
    btnAuto,
    btnTs,
    btnClose,
    btnAYou,
    btnAyouText: labelOf(btnAYou),
    btnAuto2,
  });
