import { Global } from '../../../framework/hub/Global';
import type { HeroChoice } from '../../heroes/giveBack';
import { HeroHelper } from '../../heroes/HeroHelper';
import { BaseError } from '../../../ui/common/BaseError';
import type { AssetInfo } from '../../../framework/hub/AssetInfo';
import { Hero } from '../../../items/builders';
import { GiveBackTab } from './GiveBackTab';
import type { OneHeroTabUI } from './OneHeroTabUI';

/** Base of the tabs that take one hero at a time. */
export abstract class OneHeroTab<V extends OneHeroTabUI> extends GiveBackTab<V> {
  protected chosen?: number;

  /** Id of the text that asks the player to choose a hero. */
  protected abstract get request(): number;
  protected abstract rewardOf(info: AssetInfo): AssetInfo[];
  protected abstract drawTarget(info: AssetInfo | null): void;

  override onInit(): void {
    this.view.targetSelecter = () => {
      if (this.chosen) this.refresh();
      else Global.showTipId(this.request);
    };
    super.onInit();
  }

  protected override getRewards(): AssetInfo[] {
    return this.chosen ? this.rewardOf(Hero.genDetailWithEid(this.chosen, true)) : [];
  }

  protected override isChosen(eid: number): boolean {
    return eid === this.chosen;
  }

  protected override clearChoice(): void {
    this.chosen = undefined;
  }

  protected override showCounts(listed: number, owned: number): void {
    this.view.setCur(listed).setMax(owned);
  }

  protected override drawChoice(): void {
    this.drawTarget(this.chosen ? Hero.genDetailWithEid(this.chosen, true) : null);
  }

  /** Chooses the tapped hero instead of the last one; a second tap clears the choice. */
  protected override tapHero({ info, err }: HeroChoice): void {
    const eid = info.eid!;
    if (this.isChosen(eid)) this.clearChoice();
    else if (err === BaseError.None) this.chosen = eid;
    else HeroHelper.inst.showBaseErrorTips(eid, err);
    this.drawHeroes();
    this.updateRewards();
    this.drawChoice();
  }
}
