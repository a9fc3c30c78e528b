import { Color, component, type Label } from '../../../engine';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import { AssetComp12 } from '../../../items/AssetComp12';
import type { AssetDefaultComp } from '../../../items/AssetDefaultComp';
import type { AssetInfo } from '../../../framework/hub/AssetInfo';
import { AssetRender } from '../../../items/AssetRender';
import type { SpriteLoader } from '../../../ui/display/SpriteLoader';

declare global {
  interface Components {
    WeaponItemUp: WeaponItemUp;
  }
}

interface Grade {
  name: string;
  color: string;
  skillLv: string;
  skillIcon: string;
  /** Highest sum of levels. */
  limit: number;
  weapon: AssetInfo | undefined;
}

/** A weapon at a grade, with its skill and the highest sum of levels. */
@component('WeaponItemUp')
export class WeaponItemUp extends BaseComponent {
  upgradeLvLb!: Label;
  skillLvLb!: Label;
  limitLvLb!: Label;
  wpAd!: AssetDefaultComp;
  skillSp!: SpriteLoader;

  onRender({ name, color, skillLv, skillIcon, limit, weapon }: Grade): void {
    this.upgradeLvLb.text = name;
    this.upgradeLvLb.color = Color.parse(color);
    this.skillLvLb.text = skillLv;
    this.limitLvLb.text = String(limit);
    AssetRender.Weapon.renderInEquip(this.wpAd, weapon);
    this.wpAd.getComp(AssetComp12)?.setLv('');
    void this.skillSp.url(this, skillIcon);
  }
}
