import { between, empty, list, panel, popup } from '../../../kit';

/* Attacks on the player's workshops, the newest first. */

const rows = list({ size: [608, 900], row: 'ui/warGame/logItem' });
const none = empty('还没有人来争夺你的工坊', { hidden: true });
const window = panel({ title: '战报', size: [672, 1060], grows: true }, [between(rows, 112, 44), none]);
export default popup(window).with('WarLogUI', { listLog: rows, empty: none });
