import { SysDefine } from '../../../../../src/base/SysDefine';
import {
  AS_NEEDED,
  button,
  COMMON,
  countDown,
  entry,
  helpButton,
  heroProp,
  heroSkills,
  image,
  label,
  labelOf,
  LINE,
  opens,
  plaque,
  redDot,
  states,
} from '../../../../kit';
import { call, node } from '../../../../prefab';

/* The level of a hero. Places count from the middle of the sheet's upper edge. */

const curLvLb = label({ style: 'plaque', fontSize: 28 });

const property = (x: number) => {
  const prop = heroProp({ width: 206 });
  return { prop, field: image(`${COMMON}/field`, { at: [x, -76], size: [216, 56] }).add(prop) };
};
const [attack, defence, life] = [property(-226), property(0), property(226)];

const skillClickList = heroSkills({ beside: true, gap: 16, at: [0, -164] });

const costs = node({ name: 'costs', at: [0, -278], size: [0, 56] });
const costLayout = costs.with('Layout', {
  type: LINE,
  resizeMode: AS_NEEDED,
  spacingX: 14,
  alignVertical: true,
});

const dot = (name: string) => redDot({ name, at: [30, 34] });
const detail = button('blue', { name: 'detail', text: '详情', width: 160, size: 'large', at: [-158, -366] });
const upBtn = button('yellow', { name: 'levelUp', text: '升级', width: 300, size: 'large', at: [88, -366] });
const levelDot = redDot({ at: [142, 40] });
upBtn.add(levelDot);
const star = button('yellow', { name: 'toStar', text: '升星', width: 300, size: 'large', at: [88, -366] });
const full = label({ name: 'full', text: '已满级', style: 'heading', at: [88, -366] });
const qyTimeComp = countDown({ at: [0, -18] });
const contract = node({ name: 'contract', at: [88, -366] }, [
  label({ text: '契约剩余时间', style: 'caption', at: [0, 18] }),
  qyTimeComp,
]);

const canStarUp = entry('ui/icon/sys_icon/sys_16', '可升星', { name: 'canStarUp', at: [-308, 78] });
const pills = entry('ui/icon/sys_icon/sys_115', '丹药', { name: 'pills', at: [308, 78] });
const [pillsDot1, pillsDot2] = [dot('redPoint'), dot('redPoint2')];
pills.add(pillsDot1, pillsDot2);

const root = node({ size: [720, 0] }, [
  plaque(curLvLb, { width: 280 }),
  attack.field,
  defence.field,
  life.field,
  skillClickList,
  costs,
  detail,
  upBtn,
  star,
  full,
  contract,
  canStarUp,
  pills,
  helpButton(3140010, { at: [308, -366] }),
]);
const [shown, hidden] = [true, false];
const lvUpState = root.with(
  'StateView',
  states(
    { of: upBtn, shown: [shown, hidden, hidden, hidden] },
    { of: costs, shown: [shown, hidden, hidden, hidden] },
    { of: full, shown: [hidden, shown, hidden, hidden] },
    { of: star, shown: [hidden, hidden, shown, hidden] },
    { of: contract, shown: [hidden, hidden, hidden, shown] },
  ),
);
root.with('ClickOptComp', {
  optItems: [opens(pills, SysDefine.S115, { param: '_genPillParam', condition: '_pillCondition' })],
});

const view = root.with('HeroInfoHeroTabUI', {
  curLvLb,
  atkProp: attack.prop,
  defProp: defence.prop,
  hpProp: life.prop,
  costLayout,
  upBtnLb: labelOf(upBtn),
  skillClickList,
  canStarUp: canStarUp.node,
  lvUpState,
  lvTopRed: levelDot.with('RedNodeComp'),
  qyTimeComp,
  upBtnSp: upBtn.get('Sprite'),
  upBtn,
  lbBtn: pills,
  pillsRed1: pillsDot1.with('RedNodeComp'),
  pillsRed2: pillsDot2.with('RedNodeComp'),
});
upBtn.set({ clickEvents: [call(view, 'clickUpLv')] });
detail.set({ clickEvents: [call(view, 'clickPropInfo')] });
star.set({ clickEvents: [call(view, 'clickGotoStar')] });
canStarUp.set({ clickEvents: [call(view, 'clickGotoStar')] });
export default view;
