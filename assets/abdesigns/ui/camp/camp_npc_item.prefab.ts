import { COMMON, image, label, lock, SCREENS, states } from '../../../kit';
import { PRESS_SCALE } from '../../../kit/pieces/touch';
import { node } from '../../../prefab';
import { buttonFace } from './parts';

/* A boss beside the fire, with the feet at the node's position. */

const light = image(`${SCREENS}/pass_light`, { name: 'light', at: [0, 6] });
const skComp = node({ name: 'figure' }).with('Skeleton').with('SkeletonComponent');
const won = image(`${SCREENS}/got`, { name: 'won', at: [0, 76], scale: 1.1 });
const closed = lock({ name: 'lock', at: [0, 88], scale: 1.2 });
const fightAniComp = node({ name: 'fight', at: [0, 216] }).with('FightAnimComp');

const lbName = label({ name: 'name', style: 'sign', size: [136, 32] });
const sign = image(`${COMMON}/sign`, { name: 'sign', at: [0, -30], size: [160, 38] }).add(lbName);

const call = buttonFace('yellow', { name: 'call', text: '挑战', width: 156, at: [0, -88] });
const body = node({ name: 'body', scale: 1.08 }, [skComp]);
// the touch zone reaches from below the button to above the boss's head
const root = node({ size: [190, 300], anchor: [0.5, 0.42] }, [
  light,
  body,
  won,
  closed,
  sign,
  call,
  fightAniComp,
]);
root.with('Button', { pressScale: PRESS_SCALE });
root.with(
  'StateView',
  states(
    { of: light, shown: [false, true, false] },
    { of: won, shown: [true, false, false] },
    { of: closed, shown: [false, false, true] },
    { of: call, shown: [false, true, false] },
  ),
);
export default root.with('CampNPCItem', { lbName, skComp, fightAniComp });
