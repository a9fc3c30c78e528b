import { image, label, SCREENS } from '../../../kit';
import { clip, node } from '../../../prefab';

/** The button of the first recharge, with pulsing light around it. */
const entry = node({ size: [96, 96] }, [
  // at most 86 wide, because the list over the town cuts off wider pictures
  image(`${SCREENS}/prize_light`, { name: 'light', at: [0, 4], size: [86, 86] }),
  image(`${SCREENS}/entry`, { at: [0, 4] }),
  image('ui/icon/sys_icon/sys_109', { at: [0, 6], size: [60, 60] }),
  label({ text: '首充', style: 'entry', fontSize: 25, at: [0, -36] }),
]);
entry.with('ClipPlayer', { clips: [clip('animcell/UI_DJK/swell')], autoPlay: true });
export default entry;
