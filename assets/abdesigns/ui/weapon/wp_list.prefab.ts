import { list, panel, popup } from '../../../kit';

const all = list({
  size: [616, 640],
  at: [0, -40],
  grid: true,
  gap: 40,
  edge: 14,
  row: 'ui/commonDuel/assets/assetItem',
});

export default popup(panel({ title: '选择神器', size: [672, 820] }, [all])).with('WpListUI', { list: all });
