import { footTabs, image, label, page } from '../../../../kit';
import { node } from '../../../../prefab';

const bg = image('ui/bigBG/limitAct/hd_new_bg3', { name: 'ground' });
/** The place for the selected tab's screen, which fills the page and has no back button. */
const containerParent = node({ name: 'tab', size: [720, 1280] });
containerParent.with('Widget', { isAlignTop: true, isAlignBottom: true });
const tabs = footTabs(4);

const titleLb = label({ style: 'page' });

export default page({ title: titleLb, help: 3140063, scene: bg.node, foot: [tabs] }, [containerParent]).with(
  'LimitActHallUI',
  {
    titleLb,
    bg,
    containerParent,
    page: tabs,
  },
);
