import { image, selection } from '../../../kit';
import { node } from '../../../prefab';

const IMG = 'ui/sanxiao/img3';

const toolBg = image(`${IMG}/zhandou_daojukuang_06`, { name: 'toolBg', size: [100, 100], hidden: true });
const ground = node({ name: 'ground' }, [image(`${IMG}/floor`), toolBg]);
const guide = node({ name: 'guideSelect' }).with('AddPrefabComp', {
  prefabUrl: 'db://assets/abdesigns/ui/tysys/animSelect/guideSelect.prefab',
  enabled: false,
});
const select = selection().set({});

export default node({ size: [100, 100] }, [ground, guide, select]).with('UIXiaoGrid', {
  ground: ground.node,
  toolBg,
  guideSelect: guide,
  selectAnim: select,
});
