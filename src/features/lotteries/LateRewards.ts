import { clock } from '../../engine';
import { Global } from '../../framework/hub/Global';
import { assetInfoCombine, genAssetInfoAryByAssetItem } from '../../items/AssetHelper';
import type { Rec } from '../../net/schema/fields';

/**
 * Shows rewards only after a delay, when the player has seen where they come from. Rewards that arrive
 * meanwhile are added up.
 */
export class LateRewards {
  private waiting: Rec<'AssetItem'>[] = [];
  private timer?: ReturnType<typeof clock.after>;

  /** `delay` is in milliseconds. */
  constructor(private readonly delay: number) {}

  add(rewards: readonly Rec<'AssetItem'>[] | null | undefined): void {
    this.waiting.push(...(rewards ?? []));
    this.timer?.stop();
    this.timer = clock.after(this.delay, () => {
      void Global.showRewardView(assetInfoCombine(...genAssetInfoAryByAssetItem(this.waiting)));
      this.waiting = [];
    });
  }
}
