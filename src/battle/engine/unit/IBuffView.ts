import type { Point } from '../defs/rows';

/** The picture of one buff on a unit. */
export interface IBuffView {
  initView(buffId: number, offsets: Point): void;
  /** The buff has gone. */
  recycl(): void;
}
