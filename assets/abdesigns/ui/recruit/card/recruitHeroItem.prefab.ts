import { image, label, SCREENS } from '../../../../kit';
import { night } from '../../../../kit/colours';
import { CARD_SIZE } from '../../../../kit/measures';
import { type AnyHandle, clip, node } from '../../../../prefab';
import { ART } from '../place';
import { SPARKS } from './turns';

/** Sparks that fly out from behind the card. */
const sparks: AnyHandle[] = Array.from({ length: SPARKS }, (_, i) =>
  image(`${ART}/spark`, { name: `spark${i}`, opacity: 0 }),
);
const behind = node({ name: 'behind', size: CARD_SIZE }, [
  image(`${SCREENS}/prize_rays`, { name: 'rays', size: [520, 520], opacity: 0 }),
  image(`${ART}/light`, { name: 'light', size: [420, 460], opacity: 0 }),
  image(`${ART}/ring`, { name: 'ring', opacity: 0 }),
  ...sparks,
]);
const bgAnim = behind.with('ClipPlayer', {
  clips: [clip('ui/recruit/card_blue'), clip('ui/recruit/card_purple'), clip('ui/recruit/card_gold')],
});

const heroNode = node({ name: 'face', size: CARD_SIZE, hidden: true });
/** Covers the card of a hero who was turned into material at once. */
const resolvedNode = node({ name: 'resolved', size: CARD_SIZE, hidden: true }, [
  image('resources/common/img3/cm_di_white', { size: [152, 196], tint: `${night.veil}8C` }),
  image(`${SCREENS}/pill`, { size: [126, 44] }),
  label({ text: '已分解', style: 'name', fontSize: 27 }),
]);
const flash = image(`${ART}/card`, { name: 'flash', opacity: 0 });
const front = node({ name: 'card', size: CARD_SIZE }, [
  image(`${SCREENS}/card_back`, { name: 'back' }),
  heroNode,
  resolvedNode,
  flash,
]);
const anim = front.with('ClipPlayer', {
  clips: [
    clip('ui/recruit/card/card_blue'),
    clip('ui/recruit/card/card_purple'),
    clip('ui/recruit/card/card_gold'),
  ],
});

export default node({ size: CARD_SIZE }, [behind, front]).with('UIRecruitHeroItemNewView', {
  heroNode,
  resolvedNode,
  anim,
  bgAnim,
});
