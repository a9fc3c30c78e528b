import { assetItem, COMMON, image, label, SCREENS, states } from '../../../../kit';
import { node } from '../../../../prefab';

/* A floor of the boss. Its states: being fought, still ahead, won. */

const defaultComp = assetItem({ name: 'boss', scale: 0.74 });
const lock = image(`${COMMON}/item_locked`, { name: 'ahead', scale: 0.74 });
const tick = image(`${SCREENS}/got`, { name: 'won', scale: 0.8 });
const light = image(`${SCREENS}/item_ready`, { name: 'now', scale: 0.74 });
const floorLb = label({ name: 'floor', style: 'number', fontSize: 26, at: [0, -46] });

const root = node({ size: [96, 114] }, [light, defaultComp, lock, tick, floorLb]);
const state = root.with(
  'StateView',
  states(
    { of: light, shown: [true, false, false] },
    { of: lock, shown: [false, true, false] },
    { of: tick, shown: [false, false, true] },
  ),
);

export default root.with('ArmyBossItem', { state, defaultComp, floorLb });
