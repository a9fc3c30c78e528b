import { type Button, component, type Sprite } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { HeadHelper } from '../helpers/HeadHelper';
import { GameModel } from '../../models/GameModel';
import type { PlayerSummary } from './UIAvatarComp';

declare global {
  interface Components {
    'Player/UIHeadItem': UIHeadItem;
  }
}

/** A player's head and frame in a list to choose from. */
@component('Player/UIHeadItem')
export class UIHeadItem extends BaseComponent {
  bg!: Sprite;
  icon!: Sprite;
  /** The frame. */
  kuang!: Sprite;
  select!: Sprite;
  /** Whether a tap opens the player's card. */
  isShowPinfo = false;
  btnSelf!: Button;

  private player: PlayerSummary | null = null;
  private isSelected = false;

  override onLoad(): void {
    this.selected = this.isSelected;
    this.btnSelf.node.on('click', this.click, this);
  }

  set selected(on: boolean) {
    this.isSelected = on;
    this.select.node.active = on;
  }

  updateData(player: PlayerSummary): void {
    this.player = player;
    void this.kuang.url(this, HeadHelper.inst.getFrameIconUrl(player.frameId));
    void this.icon.url(this, HeadHelper.inst.getHeadIconUrl(player.headId));
  }

  setHeadItemClick(on: boolean): void {
    this.isShowPinfo = on;
  }

  private click(): void {
    if (this.isShowPinfo && this.player) void GameModel.inst.MPInfo.reqPlayerLook(this.player.playerId);
  }
}
