import { footTabs, page } from '../../../kit';
import { node } from '../../../prefab';

/* Three ways to give heroes back: each is a tab with a stage and a sheet of its own. */

const tabNode = node({ name: 'tab', size: [720, 1280] });
tabNode.with('Widget', { isAlignTop: true, isAlignBottom: true });
const pageMenu = footTabs();
const root = page({ title: 7104027, ground: 'ui/bigBG/ms_bg3', foot: [pageMenu] }, [tabNode]);
export default root.with('HeroOptBoxUI', { tabNode, pageMenu });
