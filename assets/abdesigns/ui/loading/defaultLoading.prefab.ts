import { atBottom, bar, image, label, screen, sideBySide } from '../../../kit';
import { node } from '../../../prefab';

/** Before a fight: a tip, and how far the loading is. */
const tip = node({ name: 'Node1', at: [0, 96], size: [660, 80] }, [
  label({ name: 'Label2', style: 'name', size: [640, 76] }),
]);
const progress = bar('experience', { name: 'ProgressBar', width: 560, at: [0, 20] });
const percent = sideBySide({ name: 'Node', at: [0, 20], gap: 2 }, [
  label({ name: 'Label', text: '0', style: 'bar' }),
  label({ text: '%', style: 'bar' }),
]);

export default screen(
  image('resources/bg/img_loading_bg'),
  atBottom(node({ size: [720, 240] }, [tip, progress, percent]), 40),
);
