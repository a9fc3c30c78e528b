import type { Point } from '../defs/rows';

/** The picture of one buff on a unit. */
export interface IBuffView {
  initView(buffId: number, offsets: Point): void;
  /** Called when the buff has ended */
  recycl(): void;
}
