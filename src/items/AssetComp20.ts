import { component } from '../engine';
import { PathDefine } from '../framework/loader/PathDefine';
import type { HeroStarComp } from './HeroStarComp';
import { AssetBaseComp } from './AssetBaseComp';

declare global {
  interface Components {
    AssetComp20: AssetComp20;
  }
}

/** Part of an item: a hero's stars, one row for the square icon and one for the upright card. */
@component('AssetComp20')
export class AssetComp20 extends AssetBaseComp {
  static override readonly prefabPath: string = PathDefine.assetItem20;

  iconStarComp!: HeroStarComp;
  cardStarComp!: HeroStarComp;
  private isCard = false;

  get curStarComp(): HeroStarComp {
    return this.isCard ? this.cardStarComp : this.iconStarComp;
  }

  override onLoad(): void {
    this.setCard(this.isCard);
  }

  setCard(isCard = false): this {
    this.isCard = isCard;
    this.iconStarComp.node.active = !isCard;
    this.cardStarComp.node.active = isCard;
    return this;
  }
}
