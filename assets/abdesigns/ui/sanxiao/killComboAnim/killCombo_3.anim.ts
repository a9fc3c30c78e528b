import { comboClip } from './comboClip';

export default comboClip(3);
