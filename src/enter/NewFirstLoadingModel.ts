import { Prefab } from '../engine';
import { loadingType } from '../ui/helpers/LoadingHelper';
import { LoadMgr } from '../framework/loader/LoadMgr';
import { CheckOpenTool } from '../navigation/CheckOpenTool';
import { DefaultLoadingMode } from './DefaultLoadingMode';
import { GamePart, MAP_PREFABS } from './gameParts';
import { LoadEntity } from './LoadEntity';
import type { LoadingEntityBox } from './LoadingEntityBox';

/** Loads what a new player did not need before the first fight, then runs the callback of the loading screen. */
export class NewFirstLoadingModel extends DefaultLoadingMode {
  /** Must stay false: the main screen, with which this loading ends, would never be ready while hidden. */
  override readonly isOcclusion = false;

  constructor(box: LoadingEntityBox) {
    super(box, loadingType.pve);
  }

  override onInit(): void {
    super.onInit();
    void this.load();
  }

  override onLoading(done: number, total: number): void {
    super.onLoading(done, total);
    if (done === total) this._loadingEntityBox.complete();
  }

  private async load(): Promise<void> {
    const groups = [
      LoadEntity._onLoadAllConfig(),
      LoadEntity.loadSync(GamePart.Rest),
      LoadEntity.loadNeedRes(GamePart.Rest),
      [() => CheckOpenTool.checkSysOpen()],
      [() => LoadMgr.inst.loadAry(LoadEntity.getLoadResArray(MAP_PREFABS, Prefab))],
    ];
    const total = groups.flat().length;
    let done = 0;
    for (const steps of groups) {
      // A restart ends the loading together with its screen.
      if (this._loadingEntityBox.destroyed) return;
      await LoadEntity.doPromise(() => this.onLoading(++done, total), steps);
    }
  }
}
