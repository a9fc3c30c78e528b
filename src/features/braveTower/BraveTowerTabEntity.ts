import { closesWithEvent } from '../activities/closesWithEvent';
import { RankTid } from '../../base/RankTid';
import { SysDefine } from '../../base/SysDefine';
import { Pages } from '../../framework/common/Pages';
import { BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { IS_ENTITY_NULL_OR_DESTROY } from '../../framework/ecs/isGone';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GameModel } from '../../models/GameModel';
import { DrawnEntity } from '../../ui/common/DrawnEntity';
import { emptyRow, type RankedRow, withFreePlaces } from '../social/ranking/RankDefine';
import { TowerTab, type UIBraveTowerTab } from './UIBraveTowerTab';

/** Ranking rows loaded at once. */
const onceAddNum = 20;

/** The ranking of a brave tower, and the rewards for its final places. */
@BindSys(SysDefine.BraveTowerTabEntity)
@closesWithEvent(([aid]: readonly [number, TowerTab]) => aid)
@regClassNameSign('BraveTowerTabEntity')
export class BraveTowerTabEntity extends DrawnEntity<UIBraveTowerTab, readonly [aid: number, tab: TowerTab]> {
  override prefabPath = PathDefine.uiHead.braveTower.braveTowerTab_prefab;

  private readonly ranks = new Pages<RankedRow>(
    this,
    onceAddNum,
    (from, count) => GameModel.inst.MRank.getRankPlayerInfos(RankTid.R42, from, count, this.param[0]),
    () => this.view.updateRanks(withFreePlaces(this.ranks.rows, onceAddNum)),
  );

  override onInit(): void {
    const { view } = this;
    view.onShowTab = (tab) => this.showTab(tab);
    view.onDrawn = (at) => this.ranks.drawn(at);
  }

  protected override draw([aid, tab]: readonly [aid: number, tab: TowerTab]): void {
    this.view.selectTab(tab);
    void this.showOwn(aid);
  }

  private async showOwn(aid: number): Promise<void> {
    const { MBraveTower } = GameModel.inst;
    const [reward, row] = await Promise.all([MBraveTower.getMyRewardData(aid), MBraveTower.getMyRank(aid)]);
    if (IS_ENTITY_NULL_OR_DESTROY(this)) return;
    this.view.myReward.updateData(reward);
    this.view.myRank.updateData(row ?? emptyRow(0), true);
  }

  private showTab(tab: TowerTab): void {
    if (tab === TowerTab.rewards)
      return this.view.updateRewards(GameModel.inst.MBraveTower.getRewardListData(this.param[0]));
    void this.ranks.reload();
  }
}
