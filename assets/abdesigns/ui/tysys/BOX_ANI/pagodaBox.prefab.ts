import { image, SCREENS } from '../../../../kit';
import { clip, node } from '../../../../prefab';

/* The treasure for ten floors. Its clips: far away, near, and ready to open. */

const light = image(`${SCREENS}/prize_light`, { name: 'light', at: [0, 8], size: [300, 300] });
const root = node({ size: [158, 160] }, [light, image(`${SCREENS}/chest`, { name: 'chest', scale: 0.86 })]);
export default root.with('ClipPlayer', {
  clips: ['boxAsleep', 'boxNear', 'boxReady'].map((name) => clip(`ui/tysys/BOX_ANI/${name}`)),
});
