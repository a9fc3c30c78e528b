import { atBottom, between, label, list, panel, popup } from '../../../kit';
import { rankItem } from './pieces';

const titleLb = label({ style: 'title' });
const rows = list({ size: [608, 780], edge: 12, row: rankItem({ width: 608 }) });
const myRank = rankItem({ width: 608, own: true });
const window = panel({ title: titleLb, size: [672, 1060], grows: true }, [
  between(rows, 112, 160),
  atBottom(myRank, 40),
]);
export default popup(window).with('ArenaRankView', { titleLb, list: rows, myRank });
