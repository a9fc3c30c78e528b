import { type Button, component, type Label, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { UIWitBattleBtnBattle } from './UIWitBattleBtnBattle';
import type { UIWitBattlePowerTip } from './UIWitBattlePowerTip';

declare global {
  interface Components {
    'WitBattle/UIWitBattleXiaoMain': UIWitBattleXiaoMain;
  }
}

@component('WitBattle/UIWitBattleXiaoMain')
export class UIWitBattleXiaoMain extends EntityView {
  uiWitBattleBtn!: UIWitBattleBtnBattle;
  battle!: Label;
  btnCancel!: Button;
  btnSave!: Button;
  xiaoNode!: SceneNode;
  heroNode!: SceneNode;
  powerTip!: UIWitBattlePowerTip;
  heroNumTip!: UIWitBattlePowerTip;
  v_btn_auto!: Button;
  btnBack!: Button;

  /** While true, one more piece is added each frame. */
  openTick = false;
  addHeroView: () => void = () => {};
  onClickSave: () => void = () => {};
  onClickCancel: () => void = () => {};
  onClickBack: () => void = () => {};

  override onLoad(): void {
    super.onLoad();
    this.btnSave.node.on('click', () => this.onClickSave(), this);
    this.btnCancel.node.on('click', () => this.onClickCancel(), this);
    this.btnBack.node.on('click', () => this.onClickBack(), this);
  }

  override update(): void {
    if (this.openTick) this.addHeroView();
  }

  /** Shows or hides the buttons to save the new army or to keep the old one. */
  showChoice(on: boolean): void {
    this.btnSave.node.active = this.btnCancel.node.active = on;
    this.powerTip.node.active = this.heroNumTip.node.active = on;
  }
}
