import { AS_NEEDED, atTop, between, LINE, list, sheetOf } from '../../../../kit';
import { node } from '../../../../prefab';
import { actHead, SHEET_TOP } from './actHead';

const { head, ...view } = actHead('task_heroes');
const tagsParent = node({ name: 'tags', size: [640, 72] });
tagsParent.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX: 14 });
const taskList = list({ size: [720, 620], edge: 10, row: 'ui/activity/limitActs/actTaskItem' });

const root = node({ size: [720, 1280] }, [
  sheetOf(between(taskList, 96, 0), SHEET_TOP).add(atTop(tagsParent, 18)),
  head,
]);
root.with('Widget', { isAlignTop: true, isAlignBottom: true });
export default root.with('ActHeroRoadUI', { ...view, tagsParent, taskList });
