import { RankTid } from '../../base/RankTid';
import type { Asset, BossRankRewardRow } from '../../base/tables';
import { Label, type SceneNode } from '../../engine';
import { Newest } from '../../framework/common/Newest';
import { copyFirst, recoverUseNode } from '../../framework/common/reuse';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { PathDefine } from '../../framework/loader/PathDefine';
import { genAssetInfo, onClickTipAsset, renderAsset } from '../../items/AssetHelper';
import { GameModel } from '../../models/GameModel';
import { StateView } from '../../ui/display/StateView';
import type { SheepRewardEntityView } from './SheepRewardEntityView';

const MEDALS = 3;

/** What each place of a ranking of the carnival brings. */
@regClassNameSign('SheepRewardEntity')
export class SheepRewardEntity extends Entity<SheepRewardEntityView, RankTid | { id: RankTid }> {
  override prefabPath = PathDefine.uiHead.sheep.entity_SheepReward_prefab;
  override isOcclusion = false;

  private readonly places = new Newest(this);

  /** Also right after it was made. */
  onTabSwitchEnter(): void {
    void this.show();
  }

  private async show(): Promise<void> {
    const isNewest = this.places.begin();
    const rankId = typeof this.param === 'object' ? this.param.id : this.param;
    const { MRank, MSheep } = GameModel.inst;
    const own = await MRank.getRankPly(rankId);
    if (!own || !isNewest()) return;
    const rows = rankId === RankTid.R28 ? MSheep.getCfgCarnieRewardArr() : MSheep.getCfgMatchrewardArr();
    const { v_list_rewardList_: list, v_node_selfNode_: self } = this.view;
    const reached = rows.find(({ rank: [from, to] }) => from <= own.rank && own.rank <= to);
    drawRow(self, [own.rank, own.rank], reached?.reward ?? []);
    list.renderEvent = (node, i) => drawRow(node, rows[i]!.rank, rows[i]!.reward);
    list.numItems = rows.length;
  }
}

function drawRow(node: SceneNode, [from, to]: BossRankRewardRow['rank'], rewards: readonly Asset[]): void {
  const hasMedal = from === to && from >= 1 && from <= MEDALS;
  node.getComponent(StateView)!.CurState = hasMedal ? from - 1 : MEDALS;
  const place = from === to ? String(from) : `${from}-${to}`;
  const isNowhere = from === 0 && to === 0;
  node.find('lb')!.getComponent(Label)!.text = isNowhere ? TextLanguage.getText(Strings.s3020014) : place;
  const layout = node.find('layout')!;
  const draw = (item: SceneNode, i: number): void => {
    const info = genAssetInfo(...rewards[i]!);
    renderAsset(item, info);
    onClickTipAsset(item, info);
  };
  recoverUseNode(layout, rewards.length, draw, copyFirst(layout));
}
