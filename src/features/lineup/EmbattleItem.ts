import { component, type Label } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import type { AssetDefaultComp } from '../../items/AssetDefaultComp';
import type { AssetInfo } from '../../framework/hub/AssetInfo';
import { AssetRender } from '../../items/AssetRender';

declare global {
  interface Components {
    EmbattleItem: EmbattleItem;
  }
}

/** The height of a hero's card. */
const CARD = 206;

/** A place in a team. */
@component('EmbattleItem')
export class EmbattleItem extends BaseComponent {
  numLb!: Label;
  /** The card of the hero in this place. */
  asset!: AssetDefaultComp;
  /** The level that opens the place. */
  unlockLb!: Label;

  override onLoad(): void {
    this.node.on('size-changed', this.fit, this);
    this.fit();
  }

  /** Scales the card to the place's height. */
  private fit(): void {
    this.asset.node.setScale(this.node.height / CARD);
  }

  updateNum(index: number): this {
    this.numLb.text = String(index + 1);
    return this;
  }

  /** Shows a hero's card; returns undefined if the place is empty. */
  updateAssetItem(card?: AssetInfo | null): this | undefined {
    this.asset.node.active = Boolean(card);
    if (!card) return undefined;
    AssetRender.Hero.render(this.asset, card);
    return this;
  }
}
