import type { AssetType } from '../../engine';

/** Counts the uses of a loaded resource. This class itself counts bundles, `AssetNode` counts assets. */
export class LoadNode {
  private _ref = 0;

  constructor(
    readonly path: string,
    readonly type: AssetType,
  ) {}

  get ref(): number {
    return this._ref;
  }

  addRef(): void {
    this._ref++;
  }

  /** Returns whether the count fell. It never goes below 0. */
  subRef(): boolean {
    if (this._ref === 0) return false;
    this._ref--;
    return true;
  }
}
