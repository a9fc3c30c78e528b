import { image, label, SCREENS, slot, states } from '../../../../kit';
import { clip, node } from '../../../../prefab';

/* A figure or a thing in a room, with its number above. */

const TOWERS = 'ui/matchTower/img';
const npc = node({ name: 'figure', scale: 0.56 });
const toolDef = slot({ name: 'thing', at: [0, 39], size: [80, 80] });
const upAnim = image(`${SCREENS}/prize_rays`, { name: 'grown', size: [190, 190], hidden: true });
const plate = image(`${TOWERS}/might_own`, { name: 'plate', size: [96, 46] });
const battle = label({ name: 'num', style: 'number', fontSize: 31, size: [84, 44] });
const might = node({ name: 'might', at: [0, 112] }, [upAnim, plate, battle]);
const anim = might.with('ClipPlayer', { clips: [clip('ui/matchTower/stronger')] });
const root = node({}, [npc, toolDef, might]);
const kinds = ['enemy', 'gift', 'own'];
const state = root.with(
  'StateView',
  states(
    { of: npc, shown: [true, false, true] },
    { of: toolDef, shown: [false, true, false] },
    { of: plate, image: kinds.map((kind) => `${TOWERS}/might_${kind}`) },
    {
      of: might,
      at: [
        [0, 112],
        [0, 111],
        [0, 112],
      ],
    },
  ),
);
export default root.with('UIMathchTowerHero', { npc, toolDef, battle, state, upAnim: upAnim.node, anim });
