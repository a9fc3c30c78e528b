import { image, screen, states } from '../../../kit';
import { node } from '../../../prefab';

/* The screen around the setup of teams; in some modes with the list of all teams above. */

const everywhere = { isAlignTop: true, isAlignBottom: true, isAlignLeft: true, isAlignRight: true };

const bgSp = image('resources/bg/cm_bg_kt', { name: 'ground' });
const tabNode = node({ name: 'tab', size: [720, 1280] });
tabNode.with('Widget', everywhere);
const editNode = node({ name: 'edit', size: [720, 1280] });
editNode.with('Widget', everywhere);
const root = screen(bgSp, tabNode, editNode);
const state = root.with('StateView', states({ of: editNode, shown: [false, true] }));
export default root.with('EmbattleMainView', { state, bgSp, tabNode, editNode });
