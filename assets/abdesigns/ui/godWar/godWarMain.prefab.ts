import { page } from '../../../kit';
import { node } from '../../../prefab';
import { COURT } from './pieces';

const tab = node({ name: 'tab', size: [720, 1280] });
tab.with('Widget', { isAlignTop: true, isAlignBottom: true });
const root = page({ title: 7104057, help: 3140057, ground: `${COURT}/night_court`, bare: true }, [tab]);
// some stages lie over the town's menu, whose buttons would otherwise receive touches
root.with('InputBlocker');

export default root.with('GodWarMainView', { title: root.child('top'), tab });
