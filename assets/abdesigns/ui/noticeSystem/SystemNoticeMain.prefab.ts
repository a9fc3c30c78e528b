import { COMMON, dialog, image, label, list, popup } from '../../../kit';

/* The systems that the next passes of the campaign unlock. */

const SIZE = [520, 124] as const;

const row = image(`${COMMON}/row`, { size: SIZE });
const iconSys = image('ui/icon/sys_icon/sys_2', { name: 'icon', at: [-196, 0], size: [88, 88] });
const nameSys = label({ name: 'name', style: 'heading', align: 'left', at: [-130, 20], size: [370, 38] });
const title = label({ name: 'title', style: 'body', fontSize: 24, align: 'left', at: [-130, -22] });
row.add(iconSys, nameSys, title).with('noticeSys/UINoticeSystemItem', { iconSys, nameSys, title });

const rows = list({ size: [540, 268], at: [0, -4], row });

export default popup(dialog({ title: '即将开启', size: [600, 376], close: true }, [rows])).with(
  'noticeSys/UINoticeSystemMain',
  { list: rows },
);
