import { COMMON, image, label } from '../../../kit';
import { node } from '../../../prefab';
import { dateHeader, WIDTH } from './chatRows';

/* An announcement of the server to all players. */

const noticeLb = label({ name: 'msg', wrap: WIDTH - 60, align: 'left', at: [30 - WIDTH / 2, 0] });
const bg = image(`${COMMON}/row`, { name: 'ground', size: [WIDTH, 62] });
const date = dateHeader();

export default node({ size: [WIDTH, 62] }, [bg, noticeLb, date]).with('Chat/UIChatNoticeItem', {
  noticeLb,
  bg: bg.node,
  date,
});
