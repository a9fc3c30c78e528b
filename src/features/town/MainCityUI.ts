import { SysDefine } from '../../base/SysDefine';
import { type Button, component, type EditBox, type Label, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import { Global } from '../../framework/hub/Global';
import { MainMgr } from '../../launcher/login/MainMgr';
import { Switch } from '../../launcher/Switch';

declare global {
  interface Components {
    MainCityUI: MainCityUI;
  }
}

/** The parts of a building in the town. */
export interface MainCityItem {
  /** Grey while the building is locked. */
  img: SceneNode;
  /** The building's animation, shown only when it is unlocked. */
  tx?: SceneNode | null;
  /** A lock on the building's sign, shown while it is locked. */
  lock?: SceneNode | null;
}

/** Distance that the developers' panel slides out of the screen. */
const PANEL_WIDTH = 125;

@component('MainCityUI', { single: true })
export class MainCityUI extends EntityView {
  /** Parent of the player's head and the icon lists. */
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
  btnTestView!: Button;
  /** The id of a hero whose actions are to be shown. */
  figureId!: EditBox;
  debugParent!: SceneNode;
  showDebugBtn!: Button;

  private home = { x: 0, y: 0 };
  private isPanelShown = true;

  override onLoad(): void {
    const mayCommand = MainMgr.getInstance().loginData.isOpenGM();
    this.cmdNode.active = mayCommand;
    const { btnGuide, btnDuelSimulator, btnSX, btnSkel, btnTestView, figureId } = this;
    for (const { node } of [btnGuide, btnDuelSimulator, btnSX, btnSkel, btnTestView, figureId])
      node.active = Switch.DEBUG;
    this.debugParent.active = Switch.DEBUG || mayCommand;
    const { x, y } = this.debugParent.position;
    this.home = { x, y };
    this.updateDebugPanel();
  }

  /** Opens the hall of fame. */
  clickTestView(): void {
    Global.open(SysDefine.CelebrityMainEntityView);
  }

  updateDebugPanel(): void {
    this.isPanelShown = !this.isPanelShown;
    const { x, y } = this.home;
    this.debugParent.setPosition(this.isPanelShown ? x : x - PANEL_WIDTH, y);
    this.showDebugBtn.node.angle = this.isPanelShown ? 90 : -90;
  }
}
