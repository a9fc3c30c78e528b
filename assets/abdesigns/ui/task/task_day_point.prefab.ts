import { bar, image, label, SCREENS } from '../../../kit';
import { BAR_INSET } from '../../../kit/measures';
import { node } from '../../../prefab';

const WIDTH = 470;

const track = bar('experience', { width: WIDTH, size: 'small', at: [26, 0] });
const pge = track.with('ProgressEx', { totalLen: WIDTH - 2 * BAR_INSET });
const noPoints = node({ name: 'boxes', at: [26 - WIDTH / 2, 0] });
const spDayPoint = image('ui/icon/item/point_1', { at: [-252, 14], size: [64, 64] });
const plate = image(`${SCREENS}/milestone_on`, { at: [-252, -30], size: [104, 40] });
const lbDayPg = label({ style: 'pillNext', fontSize: 22, at: [0, 0] });

export default node({ size: [608, 120] }, [track, noPoints, spDayPoint, plate.add(lbDayPg)]).with(
  'TaskDayPointUI',
  { pge, noPoints, spDayPoint, lbDayPg },
);
