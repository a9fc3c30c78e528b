import { atBottom, bar, image, label, screen, sideBySide } from '../../../kit';
import { node } from '../../../prefab';

/** The loading screen before a fight, with a tip and the progress. Code finds its parts by their names. */
const tip = node({ name: 'Node1', size: [660, 80] }, [
  label({ name: 'Label2', style: 'name', size: [640, 76] }),
]);
const progress = bar('experience', { name: 'ProgressBar', width: 560 });
const percent = sideBySide({ name: 'Node', gap: 2 }, [
  label({ name: 'Label', text: '0', style: 'bar' }),
  label({ text: '%', style: 'bar' }),
]);

const root = screen(
  image('resources/bg/img_loading_bg'),
  atBottom(tip, 160),
  atBottom(progress, 120),
  atBottom(percent, 111),
);
root.with('InputBlocker');

export default root;
