import { type Button, component, type Label } from '../../engine';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { genAssetInfoAry } from '../../items/AssetHelper';
import type { AssetShowList } from '../../items/AssetShowList';
import { GameModel } from '../../models/GameModel';
import { ST } from '../tasks/TaskDefine';
import type { StateView } from '../../ui/display/StateView';
import { BeastIslandHelper, type DiffReward } from './BeastIslandHelper';

declare global {
  interface Components {
    BeastIslandDiffRewardItem: BeastIslandDiffRewardItem;
  }
}

enum Look {
  ready = 0,
  taken = 1,
  ahead = 2,
}

@component('BeastIslandDiffRewardItem')
export class BeastIslandDiffRewardItem extends BaseComponent {
  state!: StateView;
  titleLb!: Label;
  list!: AssetShowList;
  claimBtn!: Button;
  claimLb!: Label;
  private id = 0;

  override onLoad(): void {
    this.claimBtn.node.on('click', this.onClickReward, this);
  }

  updateView({ cfg, state }: DiffReward): void {
    if (!this.node.activeInHierarchy) return;
    this.id = cfg.id;
    const floor = BeastIslandHelper.getLvCfg(cfg.level_id)?.name ?? '';
    this.titleLb.text = TextLanguage.getText(Strings.s700053, floor);
    this.list.setListNum(genAssetInfoAry(cfg.reward));
    this.state.CurState = state === ST.canget ? Look.ready : state === ST.hasget ? Look.taken : Look.ahead;
    this.claimLb.text = TextLanguage.getText(state === ST.canget ? Strings.s2260008 : Strings.s1000057);
  }

  onClickReward(): void {
    if (this.state.CurState !== Look.ahead) void GameModel.inst.MBeastIsland.sendAchReward(this.id);
  }
}
