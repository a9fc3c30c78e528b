import { ruinBoxes } from '../../../../content/tables/ruinExplorers';
import { button, ceremony, label, listAcross, reward, sideBySide } from '../../../kit';
import { node } from '../../../prefab';

/* The finds of the heroes who dug. */

const PITCH = 190;

const icons = [0, 1, 2].map((i) =>
  node({ name: `digger${i + 1}`, at: [(i - 1) * PITCH - 40, 116], size: [84, 84] }).with('Sprite'),
);
const nums = [0, 1, 2].map((i) =>
  label({ name: `boxes${i + 1}`, text: '0', style: 'number', fontSize: 34, at: [(i - 1) * PITCH + 42, 112] }),
);
const num = label({ name: 'all', text: '0', style: 'number', fontSize: 40 });
const list = listAcross({
  name: 'prizes',
  size: [640, 130],
  at: [0, -98],
  gap: 24,
  centred: true,
  row: 'ui/commonDuel/assets/assetItem',
});
const confirm = button('yellow', { name: 'confirm', text: '收下', size: 'large', width: 280, at: [0, -244] });

const root = ceremony(
  reward({ text: '满载归来', height: 380 }, [
    ...icons,
    ...nums,
    sideBySide({ name: 'sum', at: [0, 44], gap: 14 }, [
      label({ text: '共挖到宝箱', style: 'light', fontSize: 27 }),
      num,
    ]),
    label({
      text: `每位挖掘者每${ruinBoxes.boxesAPrize}个宝箱里有一份奖励`,
      style: 'light',
      fontSize: 22,
      at: [0, 0],
    }),
    list,
    confirm,
  ]),
  confirm,
);
root.with('ClickOptComp', { optItems: [{ target: confirm.node }] });
export default root.with('RuinExplorers/UIRuinExplorersResult', { num, list, icons, nums });
