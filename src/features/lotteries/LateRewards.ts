import { clock } from '../../engine';
import { Global } from '../../framework/hub/Global';
import { assetInfoCombine, genAssetInfoAryByAssetItem } from '../../items/AssetHelper';
import type { Rec } from '../../net/schema/fields';

/**
 * Shows rewards only after a delay, when the player has seen where they come from. Rewards that arrive
 * meanwhile are added up.
 */
export class LateRewards {
  private readonly waiting: Rec<'AssetItem'>[] = [];
  private isBig = false;
  private timer?: ReturnType<typeof clock.after>;

  /** `delay` is in milliseconds. */
  constructor(private readonly delay: number) {}

  /** `isBig` celebrates them, together with the others that wait. */
  add(rewards: readonly Rec<'AssetItem'>[] | null | undefined, isBig = false): void {
    this.waiting.push(...(rewards ?? []));
    this.isBig ||= isBig;
    this.timer?.stop();
    this.timer = clock.after(this.delay, () => {
      const { isBig } = this;
      const infos = assetInfoCombine(...genAssetInfoAryByAssetItem(this.waiting.splice(0)));
      this.isBig = false;
      void Global.showRewardView(infos, null, undefined, undefined, isBig);
    });
  }
}
