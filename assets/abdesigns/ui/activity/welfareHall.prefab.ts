import { footTabs, page } from '../../../kit';
import { node } from '../../../prefab';

/** The place for the selected tab's screen, which fills the page and has no back button. */
const tabNode = node({ name: 'tab', size: [720, 1280] });
tabNode.with('Widget', { isAlignTop: true, isAlignBottom: true });
const tabs = footTabs(5);

export default page({ title: 7104045, foot: [tabs] }, [tabNode]).with('WelfareHallUI', {
  tabNode,
  page: tabs,
});
