import { atBottom, button, image, redDot, roundButton, screen, SCREENS, tab } from '../../../kit';
import { call, node } from '../../../prefab';

/* The page with a tab for each camp, and the button to the raffle. */

const tabNode = node({ name: 'tab', size: [720, 1280] });
tabNode.with('Widget', { isAlignTop: true, isAlignBottom: true });

/** The tab of a camp, which marks the player's own camp. */
function camp(name: string, text: string, x: number) {
  const [width, height] = [182, 82];
  const one = tab(text, { name, width, height, at: [x, -4] });
  const look = { size: [width - 16, 66], fontSize: 24 } as const;
  one.child('Label').set(look);
  one.child('selected/Label').set(look);
  return one;
}
const chickenBtn = camp('chicken', '小鸡阵营', -156);
const eggBtn = camp('egg', '彩蛋阵营', 34);
const dot = redDot({ at: [86, 34] });
const raffle = button('blue', { name: 'raffle', text: '抽奖', width: 206, at: [244, -4] });
raffle.add(dot);
const back = roundButton('back', { name: 'back', at: [-302, -4] });
const foot = atBottom(image(`${SCREENS}/menu`, { name: 'foot' }).add(back, chickenBtn, eggBtn, raffle));

const view = screen(tabNode, foot).with('EggUnionMainTabView', {
  tabNode,
  eggBtn,
  chickenBtn,
  raffleRed: dot.with('RedNodeComp'),
});
back.set({ clickEvents: [call(view, 'onClickBack')] });
raffle.set({ clickEvents: [call(view, 'onClickRaffle')] });
export default view;
