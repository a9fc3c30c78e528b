import { PathAutoGen } from '../../framework/PathAutoGen';

const { common, shader } = PathAutoGen.assets.resources;

/** A white area to be coloured. */
export const WHITE = common.img3.cm_di_white_png.spriteFrame;
/** Draws a picture unchanged. */
export const PLAIN = shader.screenShot_mtl;
export const BLURRED = shader.kawase_mtl;
