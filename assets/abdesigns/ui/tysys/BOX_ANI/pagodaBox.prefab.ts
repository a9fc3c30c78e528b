import { image, SCREENS } from '../../../../kit';
import { clip, node } from '../../../../prefab';

/* The treasure over ten floors: asleep, near, and ready to be opened. */

const light = image(`${SCREENS}/prize_light`, { name: 'light', at: [0, 8], size: [300, 300] });
const root = node({ size: [158, 160] }, [light, image(`${SCREENS}/chest`, { name: 'chest', scale: 0.86 })]);
export default root.with('ClipPlayer', {
  clips: ['boxAsleep', 'boxNear', 'boxReady'].map((name) => clip(`ui/tysys/BOX_ANI/${name}`)),
});
