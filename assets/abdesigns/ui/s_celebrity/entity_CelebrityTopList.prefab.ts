import { avatar, between, COMMON, image, label, list, panel, popup } from '../../../kit';

/* All players who have held a title, the latest first. */

const SIZE = [608, 132] as const;

const row = image(`${COMMON}/row`, { size: SIZE }).add(
  avatar({ name: 'avatarComp', card: true, at: [-236, 2], scale: 0.9 }),
  label({ name: 'name', style: 'heading', align: 'left', at: [-166, 18], size: [260, 36] }),
  label({ name: 'server', style: 'caption', align: 'left', at: [-166, -22], size: [260, 30] }),
  label({ name: 'top_name', style: 'sum', align: 'right', at: [280, 32], size: [200, 36] }),
  label({ name: 'name1', style: 'caption', align: 'right', at: [280, 0], size: [200, 30] }),
  label({ name: 'time', style: 'caption', align: 'right', at: [280, -30], size: [200, 30] }),
);
const title = label({ style: 'title' });
const rows = list({ size: [628, 800], edge: 10, row, nothing: '还没有人获得过这个称号' });

export default popup(panel({ title, size: [672, 960] }, [between(rows, 100, 34)])).with(
  'CelebrityTopListEntityView',
  { v_lbl_title_: title, v_list_list_: rows },
);
