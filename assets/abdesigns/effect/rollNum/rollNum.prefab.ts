import type { EntityAnimType } from '../../../../src/framework/ecs/EntityAnimType';
import { COMMON, image, label, screen } from '../../../kit';
import { gold, ink } from '../../../kit/colours';

const GROW: EntityAnimType.openAnim1 = 1;
const SHRINK: EntityAnimType.closeAnim2 = 2;

/** A number in the middle of the screen that counts up. */
const lb = label({ style: { size: 76, colour: gold.light, font: 'number', outline: [ink, 12] } });
const root = screen(image(`${COMMON}/tip`, { size: [620, 132], at: [0, 120] }).add(lb));
root.with('EntitySettingComp', {
  isOcclusion: false,
  blockInputEvt: false,
  animTypeOpen: GROW,
  animTypeClose: SHRINK,
});

export default root.with('RollNumView', { lb });
