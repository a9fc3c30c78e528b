import { footChoices, page, redDot } from '../../../kit';
import { node } from '../../../prefab';

const red = (redName: string) => {
  const dot = redDot();
  dot.with('RedNodeComp', { redName });
  return dot.node;
};

const btnScales = footChoices([
  { icon: 'ui/icon/sys_icon/sys_93', text: '阵营祈福', red: red('blessTab') },
  { icon: 'ui/icon/sys_icon/sys_35', text: '灵石兑换', red: red('stoneExchangeTab') },
  { icon: 'ui/icon/sys_icon/sys_77', text: '神兽祭拜', red: red('system77') },
  { icon: 'ui/icon/sys_icon/sys_63', text: '定向召唤' },
]);
const tabNode = node({ name: 'tab', size: [720, 1280] });
tabNode.with('Widget', { isAlignTop: true, isAlignBottom: true });
const root = page({ title: 7104017, ground: 'ui/bless/img/img_bg_qf', foot: btnScales }, [tabNode]);
const btnTab = root.with('Button/UIBtnTab');

export default root.with('BlessTabMainUI', { tabNode, btnTab, btnScales });
