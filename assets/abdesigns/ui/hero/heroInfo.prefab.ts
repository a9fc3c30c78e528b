import {
  beside,
  entry,
  footTabs,
  HERO_SPOT,
  heroScore,
  heroTop,
  image,
  lockButton,
  page,
  scene,
  SCREENS,
  sheet,
  touchable,
} from '../../../kit';
import { call, node } from '../../../prefab';

/* A hero on a stage, with the pages for upgrades on the sheet below. */

const GROUND = 'ui/bigBG/yx_img_bg2';
const arrow = (to: 'previous' | 'next', x: number) => {
  const picture = image(`${SCREENS}/round_${to}`);
  return { picture, button: touchable({ name: to, at: [x, 190] }, picture) };
};

const skeletonNode = node({ name: 'hero', at: HERO_SPOT, scale: 2 });
const lvUpParent = node({ name: 'growth', at: [0, 190] });
const propUpNode = node({ name: 'gains', at: [0, 190] });
const [previous, next] = [arrow('previous', -306), arrow('next', 306)];
const btnSwitchParent = node({ name: 'arrows', size: [720, 0] }, [previous.button, next.button]);
const stage = scene({ ground: GROUND }, [skeletonNode]);

const topInfo = heroTop({ at: [0, -46] });
const atk = image('ui/common/hero/cm_attack_tapy_01', { size: [56, 56] });
const atkBtn = touchable({ name: 'attack', at: [-312, -136] }, atk);
const quaTagSp = image('ui/icon/hero_quality/yx_1', { name: 'label', at: [-296, -44], scale: 1.3 });
const lockBtnComp = lockButton({ name: 'lock', at: [-312, -224] });
const zuoshangjiao = node({ name: 'corner' }, [quaTagSp, atkBtn, lockBtnComp]);
const score = heroScore({ at: [204, -44], width: 176 });
const gates = entry('ui/icon/sys_icon/sys_31', '等级关卡', { name: 'gates', at: [308, -136] });

const tabNode = node({ name: 'tab', size: [720, 0] });
const pageMenu = footTabs(5);

const root = page({ head: [topInfo, zuoshangjiao, score, gates], scene: stage, foot: [pageMenu] }, [
  beside({}, [btnSwitchParent, propUpNode, lvUpParent]),
  sheet({ height: 452 }, [tabNode]),
]);

const view = root.with('HeroInfoUI', {
  bgSp: stage.child('ground').get('Sprite'),
  topInfoNode: topInfo.node,
  atkSp: atk,
  quaTagSp,
  skeletonNode,
  btnSwitchParent,
  preArrowBtn: previous.button,
  nextArrowBtn: next.button,
  preArrowSp: previous.picture,
  nextArrowSp: next.picture,
  zuoshangjiao,
  score,
  tabNode,
  propUpNode,
  lockBtnComp,
  pageMenu,
  lvUpParent,
  lvRewardNode: gates.node,
});
previous.button.set({ clickEvents: [call(view, 'clickPre')] });
next.button.set({ clickEvents: [call(view, 'clickNext')] });
atkBtn.set({ clickEvents: [call(view, 'onClickAtk')] });
gates.set({ clickEvents: [call(view, 'clickLvReward')] });
export default view;
