import { entry, image, redDot, SCREENS, tabHelp } from '../../../../kit';
import { clip, node } from '../../../../prefab';
import { purse } from '../purse';
import { words } from '../words';
import { DRAWS_BOTTOM, worshipButtons } from './buttons';

const IMG = 'ui/bless/worship/img';
const { actions, fields, one, ten } = worshipButtons('祭拜10次', DRAWS_BOTTOM);
const dot = (name: string, x: number) => {
  const red = redDot({ at: [x, 40] });
  red.with('RedNodeComp', { redName: name });
  return red;
};
one.ground.add(dot('godsWorshipOne', 116));
ten.ground.add(dot('godsWorshipTen', 150));

const altar = node({ name: 'altar', at: [0, 232], size: [400, 400], scale: 0.86 }, [
  image(`${SCREENS}/prize_light`, { name: 'light', at: [0, 30], size: [460, 460], opacity: 60 }),
  image(`${IMG}/fire`, { name: 'fire', anchor: [0.5, 0.12], at: [0, -52] }),
  image(`${IMG}/bowl`, { name: 'bowl', at: [0, -80] }),
  image(`${SCREENS}/chest`, { name: 'chest', at: [0, 60], opacity: 0 }),
]);
const animNode = altar.with('ClipPlayer', { clips: [clip('ui/bless/worship/offering')] });
const btnBeast = entry('ui/icon/sys_icon/sys_70', '神兽阁', { name: 'loft', at: [300, 390] });

const root = node({ size: [720, 1280] }, [
  words('献上祭品，换来神兽果或神兽装备', [0, 470]),
  altar,
  btnBeast,
  actions,
  tabHelp(3140026),
]);
root.with('Widget', { isAlignTop: true, isAlignBottom: true });
const resourceBar = purse(root, { proId: 27, subId: 5 });
export default root.with('UIGodsWorshipMain', { ...fields, resourceBar, btnBeast, animNode });
