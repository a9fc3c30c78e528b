import {
  assetItem,
  button,
  empty,
  image,
  label,
  LINE,
  list,
  panel,
  popup,
  SCREENS,
  states,
} from '../../../kit';
import { type AnyHandle, node } from '../../../prefab';

const place = (i: number): AnyHandle =>
  image(`${SCREENS}/tool`, { name: `${i + 1}`, at: [(i - 1) * 150, 0], size: [128, 128] }).add(
    assetItem({ name: 'assetItem' }),
    label({ name: 'Label', style: 'number', fontSize: 22, at: [0, -46] }),
  );
const slots = node({ name: 'slots', size: [450, 128] }, [0, 1, 2].map(place));
const loXweapons = slots.with('Layout', { type: LINE, spacingX: 22 });
const carried = node({ name: 'carried', at: [0, 222], size: [450, 128] }, [slots]);
const hint = label({ text: '点击携带，长按看说明，拖动换位', style: 'caption', at: [0, 126] });

const liWeapons = list({
  size: [600, 420],
  at: [0, -114],
  grid: true,
  gap: 24,
  edge: 12,
  row: 'ui/commonDuel/assets/assetItem',
  selects: true,
});
const nothing = empty('还没有可以携带的道具', { at: [0, -100], hidden: true });
const btConfirm = button('yellow', { text: '确定', at: [0, -366], width: 220 });
const root = popup(
  panel({ title: '携带道具', size: [672, 900] }, [carried, hint, liWeapons, nothing, btConfirm]),
);
const state = root.with(
  'StateView',
  states({ of: liWeapons, shown: [true, false] }, { of: nothing, shown: [false, true] }),
);

export default root.with('XWeaponUI', { loXweapons, liWeapons, btConfirm, state });
