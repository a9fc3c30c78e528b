import { empty, list, panel, popup } from '../../../kit';

const all = list({
  size: [616, 640],
  at: [0, -40],
  grid: true,
  gap: 40,
  edge: 14,
  row: 'ui/commonDuel/assets/assetItem',
});

const nothing = empty('没有空闲的神器', { hidden: true });

export default popup(panel({ title: '选择神器', size: [672, 820] }, [all, nothing])).with('WpListUI', {
  list: all,
  nothing,
});
