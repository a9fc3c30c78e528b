import { SysDefine } from '../../../base/SysDefine';
import { type Button, component, type Label, type SceneNode, type Sprite } from '../../../engine';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import { GameModel } from '../../../models/GameModel';
import { open } from '../stoneScreens';

declare global {
  interface Components {
    'StoneExchange/UIStoneGoods': UIStoneGoods;
  }
}

export type NamedSuit = readonly [suitId: number, name: string];

/** A stone set that the player can choose for the new stone. */
@component('StoneExchange/UIStoneGoods')
export class UIStoneGoods extends BaseComponent {
  icon!: Sprite;
  stoneName!: Label;
  nodeSelf!: SceneNode;
  btn!: Button;
  _data: NamedSuit | null = null;

  override onLoad(): void {
    this.btn.node.on('click', () => {
      if (this._data) open(SysDefine.StoneExchangeSelectPosEntity, this._data[0]);
    });
  }

  updateData(suit?: NamedSuit): void {
    this._data = suit ?? null;
    this.nodeSelf.active = suit !== undefined;
    if (!suit) return;
    this.stoneName.text = suit[1];
    void this.icon.url(this, GameModel.inst.MHeroStone.getStoneSuitIcon(suit[0]));
  }
}
