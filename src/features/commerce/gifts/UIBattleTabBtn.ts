import { component, type Label } from '../../../engine';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import { StateView } from '../../../ui/display/StateView';
import type { LostGift } from './GiftDefine';

declare global {
  interface Components {
    UIBattleTabBtn: UIBattleTabBtn;
  }
}

/** The tab of one of the gifts after a lost battle. */
@component('UIBattleTabBtn')
export class UIBattleTabBtn extends BaseComponent {
  nameLb!: Label;

  updateData({ data }: LostGift): void {
    this.nameLb.text = TextLanguage.getText(data.name);
  }

  selectState(isSelected: boolean): void {
    this.node.getComponent(StateView)!.CurState = isSelected ? 1 : 0;
  }
}
