import { heroProp, list, panel, popup } from '../../../kit';

const rows = list({ size: [600, 700], at: [0, -40], gap: 4, row: heroProp({ width: 580 }) });

export default popup(panel({ title: '课程总属性', size: [672, 880] }, [rows])).with('EquipCastPropView', {
  list: rows,
});
