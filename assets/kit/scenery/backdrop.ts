import { type Picture, picture } from '../../art';
import { OVERHANG } from './sky';

/** The whole height of a `backdrop`. */
export const BACKDROP_HEIGHT = 1280 + 2 * OVERHANG;

/** A background for the whole screen. It continues above and below the screen's usual height, for tall phones. */
export const backdrop = (svg: string): Picture =>
  picture([720, 1280], svg, { air: { top: OVERHANG, bottom: OVERHANG } });
