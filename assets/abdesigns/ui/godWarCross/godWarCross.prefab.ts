import { page } from '../../../kit';
import { node } from '../../../prefab';
import { COURT } from '../godWar/pieces';

const tabNode = node({ name: 'tab', size: [720, 1280] });
tabNode.with('Widget', { isAlignTop: true, isAlignBottom: true });
const root = page({ ground: `${COURT}/night_court`, bare: true }, [tabNode]);
root.with('InputBlocker');

export default root.with('GodWarCrossView', { tabNode });
