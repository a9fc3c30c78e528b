import { image, selection } from '../../../kit';
import { node } from '../../../prefab';

const IMG = 'ui/sanxiao/img3';

const toolBg = image(`${IMG}/zhandou_daojukuang_06`, { name: 'toolBg', size: [100, 100], hidden: true });
const guide = node({ name: 'guideSelect' }).with('AddPrefabComp', {
  prefabUrl: 'db://assets/abdesigns/ui/tysys/animSelect/guideSelect.prefab',
  enabled: false,
});
const select = selection().set({});

export default node({ size: [100, 100] }, [image(`${IMG}/floor`), toolBg, guide, select]).with('UIXiaoGrid', {
  toolBg,
  guideSelect: guide,
  selectAnim: select,
});
