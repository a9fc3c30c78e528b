import { PathDefine } from '../../framework/loader/PathDefine';

/** The prefab of a kind of fields. */
export const pitPath = (kind: number): string =>
  `${PathDefine.uiHead.chickenRun.pits.head}/chickenRunPit${kind}`;
