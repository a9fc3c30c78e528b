import { AS_NEEDED, COMMON, image, label, LINE, states } from '../../../../kit';
import { node } from '../../../../prefab';

/* A reward on the board, with a tick once its card is turned over. */

const nameLb = label({ name: 'name', style: 'light', fontSize: 20 });
const countLb = label({ name: 'count', style: 'light', fontSize: 20 });
const tick = image(`${COMMON}/check_on`, { name: 'tick', size: [20, 20] });
const words = node({ name: 'words' }, [nameLb, countLb, tick]);
words.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX: 3, alignVertical: true });
const root = node({ size: [164, 40] }, [words]);
const state = root.with('StateView', states({ of: tick, shown: [false, true] }));
export default root.with('GoddessRewardItem', { nameLb, countLb, state });
