import { avatar, button, chestBox, image, label, lock, sideBySide, states } from '../../../kit';
import { textColours } from '../../../kit/colours';
import { PRESS_SCALE } from '../../../kit/pieces/touch';
import { KEEP } from '../../../kit/scenery';
import { node } from '../../../prefab';

/*
 * A floor of a brave tower. Its parts are placed from the lower edge, because the next floor is higher than others.
 */

const IMG = 'ui/braveTower/img';
const LEFT = -284;

const wall = image(`${IMG}/won`, { name: 'wall', anchor: [0.5, 0] });
const ground = image(`${IMG}/ground`, { name: 'ground', anchor: [0.5, 0] });
const crown = image(`${IMG}/crown`, { name: 'crown', anchor: [0.5, 0], at: [0, KEEP.floor], hidden: true });
const closed = lock({ name: 'ahead', at: [0, 52], scale: 1.1 });

const plate = image('ui/common/img/pill', { name: 'sign', at: [LEFT, 96], size: [84, 46] });
const layer = label({ name: 'layer', style: 'pill', fontSize: 30 });
plate.add(layer);
const stars = [0, 1, 2].map((i) =>
  image('resources/common/img/star', { name: `star${i}`, size: [34, 34], hidden: true }),
);
const won = sideBySide({ name: 'stars', at: [LEFT, 44], gap: 0 }, stars);
const scoreIcon = node({ name: 'icon', size: [30, 30] }).with('Sprite');
const scoreValue = label({ name: 'score', style: 'amount' });
const score = sideBySide({ name: 'points', at: [LEFT, 142], gap: 4 }, [scoreIcon, scoreValue]);

const own = avatar({ name: 'own', at: [0, 146], scale: 1.25 });
const btnFight = button('yellow', { name: 'fight', text: '挑战', width: 200, at: [0, 40] });

// at the top of the floor, so that the panel over the list covers the whole box or nothing of it
const box = chestBox({ text: '' }, { name: 'box', at: [290, 143] });
const got = image('ui/common/img/got', { name: 'taken', at: [26, -20], scale: 0.6 });
box.add(got);
const boxBtn = box.with('Button', { pressScale: PRESS_SCALE });

const root = node({ name: 'floor', anchor: [0.5, 0], size: [KEEP.width, KEEP.floor] }, [
  wall,
  ground,
  crown,
  closed,
  plate,
  won,
  score,
  own,
  btnFight,
  box,
]);
root.with('Button', { pressScale: 1 });
/** The states of the wall: won, next, ahead, and the foot of the tower. */
const state = root.with(
  'StateView',
  states(
    { of: wall, image: [`${IMG}/won`, `${IMG}/next`, `${IMG}/dark`, `${IMG}/foot`] },
    { of: closed, shown: [false, false, true, false] },
    {
      of: plate,
      shown: [true, true, true, false],
      image: ['ui/common/img/pill', 'ui/common/img/pill_next', 'ui/common/img/pill', null],
    },
    { of: layer, colour: [textColours.onDark, textColours.onYellow, textColours.onDark, null] },
    { of: won, shown: [true, false, false, false] },
    { of: score, shown: [true, true, false, false] },
    { of: own, shown: [false, true, false, false] },
    { of: btnFight, shown: [false, true, false, false] },
  ),
);
const chest = box.get('StateView');
/** The states of the reward: none, ready, taken, ahead. */
const rewardState = plate.node.with(
  'StateView',
  states(
    { of: box, shown: [false, true, true, true] },
    { of: chest, state: [null, 0, 3, 2] },
    { of: got, shown: [false, false, true, false] },
  ),
);

export default root.with('BraveTower/UIBraveTowerItem', {
  state,
  rewardState,
  layer,
  stars,
  avatar: own,
  boxBtn,
  btnFight,
  scoreIcon,
  scoreValue,
  ground: ground.node,
  crown: crown.node,
});
