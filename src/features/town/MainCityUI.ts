import { type Button, component, type Label, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import { MainMgr } from '../../launcher/login/MainMgr';
import { Switch } from '../../launcher/Switch';

declare global {
  interface Components {
    MainCityUI: MainCityUI;
  }
}

/** A building of the town. */
export interface MainCityItem {
  /** Grey while it is closed. */
  img: SceneNode;
  /** What moves on it, while it is open. */
  tx?: SceneNode | null;
  /** Lies on its sign while it is closed. */
  lock?: SceneNode | null;
}

/** How far the panel of the developers slides out of the picture. */
const PANEL_WIDTH = 125;

@component('MainCityUI', { single: true })
export class MainCityUI extends EntityView {
  /** Holds the player's head and the lists. */
  UINode!: SceneNode;

  itemShop!: MainCityItem;
  itemBounty!: MainCityItem;
  itemEquipHall!: MainCityItem;
  itemMedispace!: MainCityItem;
  itemMarsHall!: MainCityItem;
  itemQfTree!: MainCityItem;
  itemHeroStar!: MainCityItem;
  itemRecruit!: MainCityItem;
  itemRank!: MainCityItem;
  itemPlayGame!: MainCityItem;

  achieveNode!: SceneNode;

  // For developers
  cmdNode!: SceneNode;
  btnGuide!: Button;
  guideBtnLb!: Label;
  debugSvn!: Label;
  btnDuelSimulator!: Button;
  btnSX!: Button;
  btnSkel!: Button;
  debugParent!: SceneNode;
  showDebugBtn!: Button;

  private home = { x: 0, y: 0 };
  private isPanelShown = true;

  override onLoad(): void {
    const mayCommand = MainMgr.getInstance().loginData.isOpenGM();
    this.cmdNode.active = mayCommand;
    for (const button of [this.btnGuide, this.btnDuelSimulator, this.btnSX, this.btnSkel])
      button.node.active = Switch.DEBUG;
    this.debugParent.active = Switch.DEBUG || mayCommand;
    const { x, y } = this.debugParent.position;
    this.home = { x, y };
    this.updateDebugPanel();
  }

  updateDebugPanel(): void {
    this.isPanelShown = !this.isPanelShown;
    const { x, y } = this.home;
    this.debugParent.setPosition(this.isPanelShown ? x : x - PANEL_WIDTH, y);
    this.showDebugBtn.node.angle = this.isPanelShown ? 90 : -90;
  }
}
