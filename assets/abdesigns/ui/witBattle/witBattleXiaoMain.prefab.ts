import {
  atBottom,
  belowNotch,
  button,
  image,
  label,
  notice,
  power,
  roundButton,
  screen,
  states,
} from '../../../kit';
import { textColours } from '../../../kit/colours';
import { node } from '../../../prefab';
import { WIDTH, witButtons } from './pieces';

/*
 * The board on which the player merges an army. Afterwards the board moves down, and the army stands on the field.
 */

const ground = image('ui/bigBG/plain_4', { name: 'ground' });
/** The army, in the middle of the field although it is only one side of a fight. */
const heroNode = node({ name: 'heroes', at: [181, 52], scale: 0.88 });
// the field is as high as with the board, so that the list of pieces stays above it
const field = atBottom(node({ name: 'side', size: [720, 1280] }, [heroNode]));
const xiaoNode = node({ name: 'board', size: [720, 1280] });
xiaoNode.with('Widget', { isAlignTop: true, isAlignBottom: true });

const tip = (name: string, text: string, at: readonly [number, number]) => {
  const amount = label({ name: 'change', style: 'number', align: 'left', at: [10, 0] });
  const plate = notice([220, 54], { name, at }).add(
    label({ text, style: 'light', align: 'right', at: [0, 0] }),
    amount,
  );
  const state = plate.with(
    'StateView',
    states({ of: amount, colour: [textColours.lackingOnDark, textColours.enoughOnDark] }),
  );
  return plate.with('WitBattle/UIWitBattlePowerTip', { state, power: amount });
};
const [powerTip, heroNumTip] = [tip('powerTip', '战力', [240, -150]), tip('countTip', '人数', [240, -214])];

const battle = power({ name: 'power', at: [0, -90], width: 240 });
const btnBack = roundButton('back', { name: 'leave', at: [-302, -50] });
const v_btn_auto = button('blue', { name: 'auto', text: 500061, width: 170, size: 'small', at: [252, 0] });
// above the other buttons; the first army is saved automatically, but the player can still look at it
const btnCancel = button('blue', { name: 'cancel', text: '保留原来的', width: WIDTH, at: [-136, 144] });
const btnSave = button('green', { name: 'save', text: '保存军队', width: WIDTH, at: [136, 144] });
const buttons = witButtons([-136, 40], [136, 40]);
const bar = node({ name: 'bar' }, [buttons.btnXiao, buttons.btnBattle]);
const uiWitBattleBtn = bar.with('WitBattle/UIWitBattleBtnBattle', buttons);

export default screen(
  ground,
  field,
  xiaoNode,
  belowNotch(node({ name: 'top', size: [720, 0] }, [btnBack, battle, powerTip, heroNumTip])),
  atBottom(node({ name: 'foot', size: [720, 96] }, [v_btn_auto, btnCancel, btnSave, bar])),
).with('WitBattle/UIWitBattleXiaoMain', {
  uiWitBattleBtn,
  battle: battle.child('num').get('Label'),
  btnCancel,
  btnSave,
  xiaoNode,
  heroNode,
  powerTip,
  heroNumTip,
  v_btn_auto,
  btnBack,
});
