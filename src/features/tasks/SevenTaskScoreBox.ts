import type { Task7dScoreRow } from '../../base/tables';
import { Button, component, type Label } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { AssetComp6 } from '../../items/AssetComp6';
import type { AssetDefaultComp } from '../../items/AssetDefaultComp';
import { genAssetInfo, onClickTipAsset, renderAsset } from '../../items/AssetHelper';
import { SelectedStyle } from '../../items/AssetShowList';
import { GameModel } from '../../models/GameModel';
import { Red } from '../../navigation/Red';
import type { RedNodeComp } from '../../navigation/RedNodeComp';
import type { StateView } from '../../ui/display/StateView';
import { SevenTaskHelper } from './SevenTaskHelper';
import { ST } from './TaskDefine';

declare global {
  interface Components {
    SevenTaskScoreBox: SevenTaskScoreBox;
  }
}

/** The box with the reward for a number of points. */
@component('SevenTaskScoreBox')
export class SevenTaskScoreBox extends BaseComponent {
  assetDefault!: AssetDefaultComp;
  scoreLb!: Label;
  red!: RedNodeComp;
  /** 1 marks the last one. */
  lastState!: StateView;
  /** 1 once the points are there. */
  rewardState!: StateView;

  updateView({ id, reward: [reward] }: Task7dScoreRow, isLast: boolean): void {
    this.scoreLb.text = String(id);
    if (reward) {
      const info = genAssetInfo(...reward).addAnim('PreciousTx');
      renderAsset(this.assetDefault, info);
      const state = SevenTaskHelper.getBoxState(id);
      this.markTaken(state === ST.hasget);
      this.rewardState.CurState = state === ST.ing ? 0 : 1;
      this.node.off('click');
      onClickTipAsset(this.assetDefault, info);
      if (state === ST.canget) this.claimByTap(id);
    } else renderAsset(this.assetDefault, null);
    this.lastState.CurState = isLast ? 1 : 0;
    this.red.setRedFormatName(Red.keys['sevenTaskDayBox{0}'], id);
  }

  private markTaken(on: boolean): void {
    const { assetDefault } = this;
    const mark = assetDefault.getComp(AssetComp6) ?? (on ? assetDefault.registComp(AssetComp6) : null);
    if (!mark) return;
    mark.node.active = on;
    if (on) mark.setState(SelectedStyle.hero);
  }

  private claimByTap(id: number): void {
    for (const node of [this.node, this.assetDefault.node]) {
      if (!node.getComponent(Button)) node.addComponent(Button);
      node.off('click');
      node.on('click', () => GameModel.inst.MSevenDayTask.sendBox(id));
    }
  }
}
