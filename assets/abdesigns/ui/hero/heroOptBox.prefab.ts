import { chips, footTabs, page } from '../../../kit';
import { node } from '../../../prefab';

/* Three ways to turn heroes back into material, each a tab with its own stage and sheet. */

const tabNode = node({ name: 'tab', size: [720, 1280] });
tabNode.with('Widget', { isAlignTop: true, isAlignBottom: true });
const pageMenu = footTabs();
const purse = chips();
const root = page({ title: 7104027, purse, ground: 'ui/bigBG/ms_bg3', foot: [pageMenu] }, [tabNode]);
const [ESSENCE, DIAMOND] = [28, 21];
root.with('ResourceBarsComp', {
  parentNode: purse,
  compList: [{ proId: ESSENCE }, { proId: DIAMOND, isShowAddBtn: true }],
});
export default root.with('HeroOptBoxUI', { tabNode, pageMenu });
