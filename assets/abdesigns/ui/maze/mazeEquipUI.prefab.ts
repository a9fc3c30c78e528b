import { between, empty, list, panel, popup } from '../../../kit';

/* The finds that the player has collected in the maze. */

const listEquips = list({ size: [624, 620], edge: 8, row: 'ui/maze/mazeEquipItem' });
const nothing = empty('还没有找到装备', { hidden: true });
export default popup(
  panel({ title: '迷宫装备', size: [672, 780] }, [between(listEquips, 112, 40), nothing]),
).with('MazeEquipUI', { listEquips, emptyListLb: nothing });
