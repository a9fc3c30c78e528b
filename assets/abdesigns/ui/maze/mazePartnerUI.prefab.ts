import { between, empty, list, panel, popup } from '../../../kit';

/* The partners who have joined the player in the maze. */

const listHeros = list({ size: [624, 620], edge: 8, row: 'ui/maze/mazePartnerItem' });
const nothing = empty('还没有结识伙伴', { hidden: true });
export default popup(
  panel({ title: '迷宫伙伴', size: [672, 780] }, [between(listHeros, 112, 40), nothing]),
).with('MazePartnerUI', { listHeros, emptyListLb: nothing });
