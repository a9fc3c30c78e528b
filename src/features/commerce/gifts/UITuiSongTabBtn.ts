import { component, type Label, type SceneNode } from '../../../engine';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import { GameModel } from '../../../models/GameModel';
import { StateView } from '../../../ui/display/StateView';
import type { GiftRecord, LostGift } from './GiftDefine';

declare global {
  interface Components {
    UITuiSongTabBtn: UITuiSongTabBtn;
  }
}

/** The tab of one of several gifts. */
@component('UITuiSongTabBtn')
export class UITuiSongTabBtn extends BaseComponent {
  nameLb!: Label;
  red!: SceneNode;

  private record: GiftRecord | null = null;

  updateData(record: GiftRecord, isSelected: boolean): void {
    this.record = record;
    this.nameLb.text = GameModel.inst.MGift.getGiftName(record);
    this.selectState(isSelected);
  }

  updateBattleData({ data }: LostGift, isSelected: boolean): void {
    this.record = null;
    this.nameLb.text = TextLanguage.getText(data.name);
    this.selectState(isSelected);
  }

  selectState(isSelected: boolean): void {
    this.node.getComponent(StateView)!.CurState = isSelected ? 1 : 0;
    this.red.active = this.record !== null && GameModel.inst.MGift.getGiftRed([this.record]);
  }
}
