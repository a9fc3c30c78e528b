import { image, SCREENS, states } from '../../../kit';
import { CARD_SIZE } from '../../../kit/measures';
import { clip, node } from '../../../prefab';

const glow = image(`${SCREENS}/card_light`, { name: 'glow' });
const rays = image(`${SCREENS}/prize_rays`, { name: 'rays', size: [460, 460] });
const itemNode = node({ name: 'face', size: CARD_SIZE, hidden: true });
const back = image(`${SCREENS}/card_back`, { name: 'back' });
const flash = image('ui/recruit/img/card', { name: 'flash', opacity: 0 });

const card = node({ name: 'card', size: CARD_SIZE }, [back, itemNode, flash]);
const anim = card.with('ClipPlayer', { clips: [clip('ui/recruit/blessed')] });
const root = node({ size: CARD_SIZE }, [rays, glow, card]);
const stateView = root.with(
  'StateView',
  states({ of: glow, shown: [false, true, true] }, { of: rays, shown: [false, false, true] }),
);

export default root.with('UIRecruitHeroItem', { timeOut: 260, stateView, itemNode, anim });
