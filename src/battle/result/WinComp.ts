import { component, type Label } from '../../engine';
import { genAssetInfoAryByAssetItem } from '../../items/AssetHelper';
import type { StateView } from '../../ui/display/StateView';
import type { EndedBattle, ResultRecord } from './ResultDefine';
import { WonComp } from './WonComp';
import { ResultMgr } from './ResultMgr';
import { listRewards } from '../../ui/common/listRewards';

declare global {
  interface Components {
    WinComp: WinComp;
  }
}

/** The panel of a won battle: the rewards, and buttons to go on */
@component('WinComp')
export class WinComp extends WonComp {
  /** 0 for a fight, 1 for a replay, which gives no rewards */
  replayState!: StateView;
  /** 0 shows the list of rewards, 1 a text instead */
  rewardState!: StateView;
  /** 0 when another battle follows, else 1. */
  buttonState!: StateView;
  noRewardTip!: Label;

  override setParams(record: ResultRecord): void {
    this.param = record;
    this.replayState.CurState = Number(record.isReplay);
    this.buttonState.CurState = Number(record.isReplay || !ResultMgr.inst.hasNext(record.type));
    if (record.isReplay) return;
    this.titleLb.text = ResultMgr.inst.getTitleName(record);
    this.infoLb.text = ResultMgr.inst.getInfo(record);
    this.showRewards();
  }

  override updateCompWaitServerMsg(battle: EndedBattle): void {
    this.param.param = battle;
    // The player's progress has changed by now, too.
    this.infoLb.text = ResultMgr.inst.getInfo(this.param);
    this.showRewards();
  }

  private showRewards(): void {
    const rewards = this.param.param.rewards ?? [];
    this.rewardState.CurState = Number(rewards.length === 0);
    if (rewards.length > 0) listRewards(this.rewardList, genAssetInfoAryByAssetItem(rewards));
    else this.noRewardTip.text = this.param.tip ?? '';
  }
}
