import { Button, component, type Label, type SceneNode } from '../../engine';
import { convertCount } from '../../framework/common/shortNumbers';
import { EntityView } from '../../framework/ecs/EntityView';
import { GameModel } from '../../models/GameModel';
import type { AssetInfo } from '../../framework/hub/AssetInfo';
import type { RedNodeComp } from '../../navigation/RedNodeComp';
import type { SpriteLoader } from '../display/SpriteLoader';
import { isIslandEnergy } from '../../items/energy';
import { mostEnergy } from '../../features/beastIsland/rules/islandParms';

declare global {
  interface Components {
    UIResourceBarComp: UIResourceBarComp;
  }
}

@component('UIResourceBarComp')
export class UIResourceBarComp extends EntityView {
  /** The bars of all screens that are drawn now. */
  static readonly shown = new Set<UIResourceBarComp>();

  numLb!: Label;
  icon!: SpriteLoader;
  btnAdd!: SceneNode;
  redPoint!: RedNodeComp;

  info: AssetInfo | null = null;
  onClickIconCb: (() => void) | null = null;
  private isMaxShown = false;
  private isClickable = false;

  override onLoad(): void {
    this.node.on('click', this.getMore, this);
    this.icon.node.on('click', () => this.onClickIconCb?.(), this);
  }

  override onEnable(): void {
    UIResourceBarComp.shown.add(this);
  }

  override onDisable(): void {
    UIResourceBarComp.shown.delete(this);
  }

  updateData(info: AssetInfo): void {
    this.info = info;
    void this.icon.url(this, info.iconUrl);
    // Only island energy has an explanation; otherwise the bar itself gets the tap.
    const button = this.icon.node.getComponent(Button);
    if (button) button.enabled = isIslandEnergy(info);
    this.showAmount();
  }

  set isClick(on: boolean) {
    this.isClickable = on;
    this.btnAdd.active = on;
  }

  set redKey(key: string) {
    this.redPoint.setRedName(key);
  }

  updateShowMax(on: boolean): void {
    this.isMaxShown = on;
    this.showAmount();
  }

  private showAmount(): void {
    if (this.info === null) return;
    const amount = convertCount(this.info.num);
    const most = isIslandEnergy(this.info) ? mostEnergy() : 0;
    this.numLb.text = this.isMaxShown ? `${amount}/${most}` : amount;
  }

  private getMore(): void {
    if (this.isClickable && this.info) GameModel.inst.MMBag.showBugRes(this.info.proId, this.info.subId);
  }
}
