import { type Button, component, type Label, type List } from '../../../engine';
import { Strings } from '../../../framework/common/Strings';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { CostItemComp } from '../../../items/CostItemComp';
import { GameModel } from '../../../models/GameModel';
import type { StateView } from '../../../ui/display/StateView';
import { type PeakRival, UIArenaPeakEmemyItem } from './UIArenaPeakEmemyItem';

declare global {
  interface Components {
    'arenaPeak/UIArenaPeakSelectEmemyMain': UIArenaPeakSelectEmemyMain;
  }
}

@component('arenaPeak/UIArenaPeakSelectEmemyMain')
export class UIArenaPeakSelectEmemyMain extends EntityView {
  selectList!: List;
  /** Requests other rivals. */
  btn!: Button;
  /** 0 while a new list is free. */
  state!: StateView;
  title!: Label;
  uiCost!: CostItemComp;
  /** Number of free challenges. */
  freeTx!: Label;

  onChallenge: UIArenaPeakEmemyItem['onChallenge'] = () => {};
  private rivals: readonly PeakRival[] = [];

  override onLoad(): void {
    this.selectList.renderEvent = (node, i) => {
      const row = node.getComponent(UIArenaPeakEmemyItem)!;
      row.onChallenge = (rival, isFree) => this.onChallenge(rival, isFree);
      if (this.rivals[i]) row.updateData(this.rivals[i]);
    };
  }

  updateData(rivals: readonly PeakRival[], freeDraws: number): void {
    const { MArenaPeak } = GameModel.inst;
    this.rivals = rivals;
    this.selectList.numItems = rivals.length;
    this.freeTx.text = TextLanguage.getText(Strings.s2230009) + MArenaPeak.getFreeBattleNum();
    this.state.CurState = freeDraws > 0 ? 0 : 1;
    if (freeDraws > 0) {
      const words = TextLanguage.getText(Strings.s2440055);
      this.title.text = `${words}  ${freeDraws}/${MArenaPeak.getMaxFreeNum()}`;
      return;
    }
    const cost = MArenaPeak.getRefreshExpend();
    if (cost) this.uiCost.updateAsset(cost);
  }
}
