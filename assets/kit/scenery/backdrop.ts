import { type Picture, picture } from '../../art';
import { OVERHANG } from './sky';

/** A background for the whole screen: tall phones show what reaches out of it above and below. */
export const backdrop = (svg: string): Picture =>
  picture([720, 1280], svg, { air: { top: OVERHANG, bottom: OVERHANG } });
