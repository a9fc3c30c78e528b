import { chips, footTabs, page, scene } from '../../../kit';
import { node } from '../../../prefab';

const pageTab = footTabs(4);
const tabNode = node({ name: 'tab', size: [720, 1280] });
tabNode.with('Widget', { isAlignTop: true, isAlignBottom: true });

const purse = chips();
const root = page(
  {
    title: '铸造笔记',
    help: 3140019,
    purse,
    scene: scene({ ground: 'ui/equipCast/img/hall', height: 860 }, []),
    foot: [pageTab],
  },
  [tabNode],
);
root.with('ResourceBarsComp', { parentNode: purse, compList: [{ isShowAddBtn: true }] });

export default root.with('EquipCastOptBoxView', { tabNode, pageTab });
