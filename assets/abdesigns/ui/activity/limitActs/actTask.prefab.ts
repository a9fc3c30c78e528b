import { between, list, sheetOf } from '../../../../kit';
import { node } from '../../../../prefab';
import { actHead, SHEET_TOP } from './actHead';

const { head, ...view } = actHead('task_login');
const taskList = list({ size: [720, 700], edge: 16, row: 'ui/activity/limitActs/actTaskItem' });

const root = node({ size: [720, 1280] }, [sheetOf(between(taskList, 14, 0), SHEET_TOP), head]);
root.with('Widget', { isAlignTop: true, isAlignBottom: true });
export default root.with('ActTaskUI', { ...view, taskList });
