import { PathDefine } from '../../framework/loader/PathDefine';

/** Path of the prefab for this kind of field. */
export const pitPath = (kind: number): string =>
  `${PathDefine.uiHead.chickenRun.pits.head}/chickenRunPit${kind}`;
