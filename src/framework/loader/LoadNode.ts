import type { AssetType } from '../../engine';

/** How often something loaded is in use. By itself it counts a bundle. */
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

  /** Whether the count fell: it never goes below 0. */
  subRef(): boolean {
    if (this._ref === 0) return false;
    this._ref--;
    return true;
  }
}
