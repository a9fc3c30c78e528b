import { SysDefine } from '../base/SysDefine';
import { Label, type SceneNode } from '../engine';
import { copyFirst, recoverUseNode } from '../framework/common/reuse';
import { BindSys } from '../framework/ecs/Bind';
import { regClassNameSign } from '../framework/ecs/classSigns';
import { Entity } from '../framework/ecs/Entity';
import { PathDefine } from '../framework/loader/PathDefine';
import { genAssetInfo, onClickTipAsset, renderAsset } from '../items/AssetHelper';
import type { AssetInfo } from '../items/AssetInfo';
import { StateView } from '../ui/display/StateView';
import type { GodWarCrossRewardView } from './GodWarCrossRewardView';
import { GodWarHelper } from './GodWarHelper';

const LAST_STATE = 3;

/** What each rank of the war of all servers brings. */
@BindSys(SysDefine.GodWarCrossReward)
@regClassNameSign('GodWarCrossRewardEntity')
export class GodWarCrossRewardEntity extends Entity<GodWarCrossRewardView> {
  override prefabPath = PathDefine.uiHead.godWarCross.godWarCrossReward_prefab;
  private rows: readonly { rank: number; rewards: AssetInfo[] }[] = [];

  override onInit(): void {
    this.rows = GodWarHelper.getAllCrossRewardCfg().map(({ id, rankReward }) => ({
      rank: id,
      rewards: rankReward.map((asset) => genAssetInfo(...asset)),
    }));
    this.view.list.renderEvent = (node, i) => this.drawRow(node, i);
  }

  override onEnter(): void {
    this.view.list.numItems = this.rows.length;
  }

  private drawRow(node: SceneNode, i: number): void {
    const { rank, rewards } = this.rows[i]!;
    node.getComponent(StateView)!.CurState = Math.min(i, LAST_STATE);
    node.find('title_bg/title')!.getComponent(Label)!.text = GodWarHelper.getRankRewardDec(rank);
    const layout = node.find('layout')!;
    const draw = (item: SceneNode, at: number): void => {
      renderAsset(item, rewards[at]!);
      onClickTipAsset(item, rewards[at]!);
    };
    recoverUseNode(layout, rewards.length, draw, copyFirst(layout));
  }
}
