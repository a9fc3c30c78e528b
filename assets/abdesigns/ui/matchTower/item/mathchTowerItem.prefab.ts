import { image, states } from '../../../../kit';
import { FLOOR, ROOM } from '../../../../kit/games/tower';
import { clip, node } from '../../../../prefab';

/* A room of a tower: the hero stands on the left, an enemy on the right, a thing in the middle. */

const TOWERS = 'ui/matchTower/img';
const FEET = FLOOR - ROOM[1] / 2 + 2;
const SIDE = 74;
const bg = image(`${TOWERS}/room_own`, { name: 'room' });
const crown = image('ui/common/img/crown_first', { name: 'crown', at: [0, 56], scale: 0.5 });
const leftNode = node({ name: 'left', at: [-SIDE, FEET] });
const rightNode = node({ name: 'right', at: [SIDE, FEET] });
const middleNode = node({ name: 'middle', at: [0, FEET] });
const root = node({ size: ROOM }, [bg, crown, middleNode, rightNode, leftNode]);
const state = root.with('StateView', states({ of: crown, shown: [false, true] }));
const owner = bg.with(
  'StateView',
  states({ of: bg, image: ['own', 'enemy', 'own_taken'].map((look) => `${TOWERS}/room_${look}`) }),
);
const anim = root.with('ClipPlayer', { clips: [clip('ui/matchTower/collapse')] });
export default root.with('UIMathchTowerItem', { leftNode, rightNode, middleNode, bg, state, owner, anim });
