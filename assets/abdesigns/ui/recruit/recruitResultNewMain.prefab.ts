import type { EntityAnimType } from '../../../../src/framework/ecs/EntityAnimType';
import { atBottom, button, image, label, screen, SCREENS, states } from '../../../kit';
import { night } from '../../../kit/colours';
import { CARD_SIZE } from '../../../kit/measures';
import { clip, node, sound } from '../../../prefab';
import { drawButton } from './drawButton';
import { ALONE, PLACES } from './openings';
import { ART, gateAt, place, stageAt } from './place';

const VANISH: EntityAnimType.closeAnim5 = 5;
const WHITE = 'resources/common/img3/cm_di_white';
const EVERYWHERE = [4000, 2400] as const;

const { scene, comp } = place();
const holders = [...PLACES, ALONE].map(([x, y, scale = 1], i) => {
  const holder = node({ name: 'holder', size: CARD_SIZE });
  const name = label({ name: 'name', style: 'itemName', fontSize: 24, at: [0, -120] });
  const whole = node({ name: `card${i + 1}`, at: [x, y], scale, size: CARD_SIZE }, [holder, name]);
  return { whole, holder, name };
});

const skipWords = atBottom(label({ text: '点击跳过', style: 'light', name: 'skipWords' }), 60);
const jumpBtn = node({ name: 'skip', size: [720, 1280] }, [skipWords]);
jumpBtn.with('Widget', { isAlignTop: true, isAlignBottom: true });
jumpBtn.with('Button');

const uiRecruitBtn = drawButton({ name: 'again', tone: 'yellow', width: 330, at: [118, 0] });
const btnClose = button('blue', { name: 'back', text: '返回', width: 210, size: 'large', at: [-182, 0] });
const actions = atBottom(node({ name: 'actions', size: [720, 96] }, [btnClose, uiRecruitBtn]), 120);

const stage = node({ name: 'stage', size: [720, 1280] }, [
  scene,
  image(`${ART}/beam`, { name: 'beam', at: [0, stageAt[1] + 748], size: [420, 1500], opacity: 0 }),
  image(`${ART}/ring`, { name: 'gather0', at: gateAt, opacity: 0 }),
  image(`${ART}/ring`, { name: 'gather1', at: gateAt, opacity: 0 }),
  image(`${ART}/ring`, { name: 'gather2', at: gateAt, opacity: 0 }),
  image(WHITE, { name: 'veil', size: EVERYWHERE, tint: `${night.veil}B8`, opacity: 0 }),
  image(`${SCREENS}/prize_rays`, { name: 'rays', at: [0, 100], size: [1500, 1500], opacity: 0 }),
  image(`${ART}/light`, { name: 'orb', at: gateAt, opacity: 0 }),
  ...holders.map(({ whole }) => whole),
  image(WHITE, { name: 'flash', size: EVERYWHERE, opacity: 0 }),
]);
// cards are drawn in the order of their places, so that the large one in the middle lies above its neighbours
const anim = stage.with('ClipPlayer', {
  clips: [
    clip('ui/recruit/one'),
    clip('ui/recruit/oneLegend'),
    clip('ui/recruit/ten'),
    clip('ui/recruit/tenLegend'),
    clip('ui/recruit/shown'),
  ],
});
// the clips of the gate play it when the light bursts
stage.with('AudioComp', { clip: sound('audio/sound/summon') });
const alone = holders.at(-1)!.whole;
const stateView = stage.with('StateView', states({ of: alone, shown: [false, true] }));

const root = screen(stage, jumpBtn, actions);
root.with('EntitySettingComp', { isOcclusion: false, animTypeClose: VANISH });

export default root.with('UIRecruitResultNewView', {
  uiRecruitBtn,
  stateView,
  anim,
  heroNode: holders.map(({ holder }) => holder),
  heroNames: holders.map(({ name }) => name),
  uiBg: comp,
  btnClose: btnClose.node,
  jumpBtn: jumpBtn.node,
});
