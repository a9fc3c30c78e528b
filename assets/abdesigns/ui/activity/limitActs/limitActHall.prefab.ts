import { footTabs, image, label, page } from '../../../../kit';
import { node } from '../../../../prefab';

const bg = image('ui/bigBG/limitAct/hd_new_bg3', { name: 'ground' });
/** Its tabs are whole screens without a way back of their own. */
const containerParent = node({ name: 'tab', size: [720, 1280] });
containerParent.with('Widget', { isAlignTop: true, isAlignBottom: true });
const tabs = footTabs(4);

const titleLb = label({ style: 'page' });

export default page({ title: titleLb, scene: bg.node, foot: [tabs] }, [containerParent]).with(
  'LimitActHallUI',
  {
    titleLb,
    bg,
    containerParent,
    page: tabs,
  },
);
