import type { EntityAnimType } from '../../../../src/framework/ecs/EntityAnimType';
import { atBottom, button, image, ribbon, screen, SCREENS, states } from '../../../kit';
import { night } from '../../../kit/colours';
import { CARD_SIZE } from '../../../kit/measures';
import { clip, color, node } from '../../../prefab';
import { drawButton } from './drawButton';
import { PLACES } from './openings';
import { ART } from './place';

const APPEAR: EntityAnimType.openAnim3 = 3;
const VANISH: EntityAnimType.closeAnim5 = 5;

const place = (name: string, [x, y, scale = 1]: readonly [number, number, number?]) =>
  node({ name, at: [x, y], scale, size: CARD_SIZE });
const tenNodes = PLACES.map((at, i) => place(`card${i + 1}`, at));
const oneNode = place('card', [0, 120]);

const rays = image(`${SCREENS}/prize_rays`, { name: 'rays', at: [0, 100], size: [1300, 1300], opacity: 90 });
rays.with('ClipPlayer', { clips: [clip('ui/reward/rays')], autoPlay: true });
const animNode = node({ name: 'prayer', size: [720, 1280] }, [
  image(`${ART}/light`, { name: 'orb', opacity: 0 }),
  image(`${ART}/ring`, { name: 'ring', at: [0, 120], opacity: 0 }),
]);
const anim = animNode.with('ClipPlayer', { clips: [clip('ui/recruit/prayer')] });

const uiRecruitBtn = drawButton({ name: 'again', tone: 'yellow', width: 330, at: [118, 0] });
const back = button('blue', { name: 'back', text: '返回', width: 210, size: 'large', at: [-182, 0] });
const actions = atBottom(node({ name: 'actions', size: [720, 96] }, [back, uiRecruitBtn]), 120);
const btnState = actions.with('StateView', states({ of: uiRecruitBtn, scale: [0.94, 1] }));

const ten = node({ name: 'ten', size: [720, 1280] }, tenNodes);
const root = screen(rays, ribbon('祈福回应', { at: [0, 530], scale: 0.8 }), ten, oneNode, animNode, actions);
root.with('EntitySettingComp', {
  maskOpen: true,
  maskColor: color(`${night.veil}E6`),
  isOcclusion: false,
  animTypeOpen: APPEAR,
  animTypeClose: VANISH,
});
const stateView = root.with(
  'StateView',
  states({ of: ten, shown: [true, false] }, { of: oneNode, shown: [false, true] }),
);

export default root.with('UIRecruitResult', {
  stateView,
  btnState,
  uiRecruitBtn,
  tenNodes,
  oneNode,
  animNode,
  btnClose: back.node,
  anim,
});
