import { each, sheet } from '../../../../art';
import { iconPicture } from '../../../../kit/draw';

/** The icon of a page, twice under the names for selected (1) and at rest (2): only the tab below it differs. */
const tab = (name: string, ...icon: Parameters<typeof iconPicture>) =>
  each(`${name}_{0}`, [1, 2], () => iconPicture(...icon));

export default sheet({
  ...tab('icon_yxsj', 'upgrade'),
  ...tab('icon_zb', 'abdominal-armor', 'sky'),
  ...tab('icon_ms', 'rune-stone', 'violet'),
  ...tab('icon_jx', 'star-swirl', 'ember'),
  ...tab('icon_sx', 'round-star', 'coral'),
  ...tab('icon_yxcz', 'clockwise-rotation', 'mint'),
  ...tab('icon_yxcs', 'butterfly', 'violet'),
  ...tab('icon_yxfj', 'campfire', 'ember'),
  ...tab('icon_bjhc', 'notebook', 'leather'),
  ...tab('icon_zblh', 'anvil-impact', 'ember'),
  // the parts of a tournament
  ...tab('icon_sbc', 'sun', 'ember'),
  ...tab('icon_xbc', 'moon', 'sky'),
  ...tab('icon_dfjs', 'laurel-crown', 'ember'),
  ...tab('icon_grouda', 'dragon-head', 'coral'),
  ...tab('icon_groudb', 'eagle-head', 'sky'),
  ...tab('icon_groudc', 'turtle', 'mint'),
  ...tab('icon_groudd', 'tiger-head', 'ember'),
});
