import { closer, tagsOf } from '../steps/GBTool';

/** Tags under which a tree stores its dialogue. */
export const PLOT = tagsOf('plot');

export const PlotClose = closer(PLOT);
