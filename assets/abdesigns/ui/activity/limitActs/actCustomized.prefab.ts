import { between, list, sheet } from '../../../../kit';
import { node } from '../../../../prefab';
import { actHead, SHEET_TOP } from './actHead';

const { head, ...view } = actHead('customized');
const taskList = list({ size: [720, 700], edge: 16, row: 'ui/activity/limitActs/actCustomizedItem' });

const root = node({ size: [720, 1280] }, [sheet({ top: SHEET_TOP }).add(between(taskList, 14, 0)), head]);
root.with('Widget', { isAlignTop: true, isAlignBottom: true });
export default root.with('ActCustomizedUI', { ...view, taskList });
