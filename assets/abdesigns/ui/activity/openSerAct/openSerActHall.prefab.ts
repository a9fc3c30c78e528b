import { image, listAcross, page } from '../../../../kit';
import { node } from '../../../../prefab';

const bg = image('ui/bigBG/limitAct/hd_new_bg2', { name: 'ground' });
/** The place for the selected tab's screen, which fills the page and has no back button. */
const container = node({ name: 'tab', size: [720, 1280] });
container.with('Widget', { isAlignTop: true, isAlignBottom: true });
const tabList = listAcross({
  name: 'tabs',
  at: [52, -6],
  size: [608, 124],
  gap: 8,
  row: 'ui/common/pageTabItem2',
});

export default page({ title: 7104058, help: 3140064, scene: bg.node, foot: [tabList] }, [container]).with(
  'OpenSerActHallUI',
  { bg, container, tabList },
);
