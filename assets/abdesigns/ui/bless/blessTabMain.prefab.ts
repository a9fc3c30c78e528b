import { image, label, page, redDot, SCREENS, states } from '../../../kit';
import { type Handle, node } from '../../../prefab';

/** In the order of the tabs: picture, name, and the dot that counts for it. */
const TABS = [
  ['ui/icon/sys_icon/sys_93', '阵营祈福', 'blessTab'],
  ['ui/icon/sys_icon/sys_35', '灵石兑换', 'stoneExchangeTab'],
  ['ui/icon/sys_icon/sys_77', '神兽祭拜', 'system77'],
  ['ui/icon/sys_icon/sys_63', '定向召唤', ''],
] as const;
const SIZE = [142, 100] as const;

function tab(
  [icon, text, red]: (typeof TABS)[number],
  i: number,
): Handle<Components['Button/UIBtnScaleType']> {
  const chosen = image(`${SCREENS}/page_tab_on`, {
    name: 'selected',
    at: [0, 6],
    size: [SIZE[0], SIZE[1] + 12],
  });
  const picture = image(icon, { name: 'icon', at: [0, 14], size: [50, 50] });
  const [tx1, tx2] = [
    label({ text, style: 'pageTab', fontSize: 22, at: [0, -28] }),
    label({ text, style: 'pageTabOn', fontSize: 24, at: [0, -26] }),
  ];
  const face = node({ at: [52 + (i - 1.5) * (SIZE[0] + 8), -6], size: SIZE }, [
    image(`${SCREENS}/page_tab`, { size: SIZE }),
    chosen,
    picture,
    tx1,
    tx2,
  ]);
  if (red) {
    const dot = redDot({ at: [SIZE[0] / 2 - 10, SIZE[1] / 2 - 6] });
    dot.with('RedNodeComp', { redName: red });
    face.add(dot);
  }
  return face.with('Button/UIBtnScaleType', {
    btn: face.with('Button'),
    enableStateView: true,
    stateView: face.with(
      'StateView',
      states(
        { of: chosen, shown: [false, true] },
        { of: tx1, shown: [true, false] },
        { of: tx2, shown: [false, true] },
      ),
    ),
  });
}

const btnScales = TABS.map(tab);
const tabNode = node({ name: 'tab', size: [720, 1280] });
tabNode.with('Widget', { isAlignTop: true, isAlignBottom: true });
const root = page({ title: '祈福圣殿', ground: 'ui/bless/img/img_bg_qf', foot: btnScales }, [tabNode]);
const btnTab = root.with('Button/UIBtnTab');

export default root.with('BlessTabMainUI', { tabNode, btnTab, btnScales });
