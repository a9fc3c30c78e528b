import { each, sheet } from '../../../../art';
import { iconPicture } from '../../../../kit/draw';

/**
 * The icon of an equipment slot, twice under the names for selected (1) and at rest (2): only the tab below it
 * differs.
 */
const tab = (name: string, ...icon: Parameters<typeof iconPicture>) =>
  each(`${name}_{0}`, [1, 2], () => iconPicture(...icon));

export default sheet({
  ...tab('icon_tk', 'visored-helm', 'steel'),
  ...tab('icon_sq', 'broadsword', 'ember'),
  ...tab('icon_xz', 'boots', 'leather'),
  ...tab('icon_kj', 'chest-armor', 'sky'),
});
