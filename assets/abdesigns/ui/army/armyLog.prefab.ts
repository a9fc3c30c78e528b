import { between, COLUMN, COMMON, empty, image, label, list, panel, popup } from '../../../kit';
import { node } from '../../../prefab';

/* The events of the guild, day by day. */

const LINE = 44;

const time = label({ name: 'time', style: 'sum', fontSize: 23, align: 'left', at: [-268, 0] });
const content = label({ name: 'content', fontSize: 23, align: 'left', at: [-186, 0], size: [460, 34] });
const line = node({ name: 'line', size: [576, LINE] }, [node({ name: 'time_p' }, [time]), content]);
const layoutNode = node({ name: 'lines', anchor: [0.5, 1], at: [0, -58], size: [576, LINE] }, [line]);
layoutNode.with('Layout', { type: COLUMN });
const dateLb = label({ name: 'date', style: 'heading', fontSize: 25, align: 'left', at: [-268, -32] });
const day = image(`${COMMON}/row`, { name: 'day', anchor: [0.5, 1], size: [608, 110] });
day.add(dateLb, layoutNode);
day.with('ArmyLogItem', { dateLb, layoutNode });

const days = list({ size: [640, 900], edge: 16, row: day });
const nothing = empty('还没有公会日志', { name: 'nothing', hidden: true });

export default popup(
  panel({ title: '公会日志', size: [672, 1060], grows: true }, [between(days, 96, 30), nothing]),
).with('ArmyLogView', { list: days, nothing });
