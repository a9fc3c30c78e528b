import { type Button, component, type Label, type Sprite } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import type { Rec } from '../../net/schema/fields';
import type { StateView } from '../../ui/display/StateView';
import { showFight, showMerge, startFight, startMerge, type WitButtons } from './witRoad';

declare global {
  interface Components {
    'WitBattle/UIWitBattleBtnBattle': UIWitBattleBtnBattle;
  }
}

/** The buttons after a merge: merge again, or fight. */
@component('WitBattle/UIWitBattleBtnBattle')
export class UIWitBattleBtnBattle extends BaseComponent implements WitButtons {
  btnBattle!: Button;
  btnBattleState!: StateView;
  btnBattleText!: Label;
  btnBattleIcon!: Sprite;
  btnBattleNum!: Label;
  btnXiao!: Button;
  btnState!: StateView;

  /** Called when the player goes on, so that the host screen closes. */
  btnBattleCallBack: () => void = () => {};
  private aid = 0;

  override onLoad(): void {
    const leave = (): void => this.btnBattleCallBack();
    this.btnBattle.node.on('click', () => void startFight(this.aid, null, leave), this);
    this.btnXiao.node.on('click', () => void startMerge(this.aid, null, leave), this);
  }

  updateBtnExpend(state: Rec<'WitBattleState'>): void {
    this.aid = state.aid;
    showFight(this, state.aid);
    this.updateXiaoBtnState(state);
  }

  updateXiaoBtnState({ aid }: Rec<'WitBattleState'>): void {
    showMerge(this, aid);
  }
}
