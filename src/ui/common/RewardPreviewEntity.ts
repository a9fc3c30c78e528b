import { Prefab } from '../../engine';
import { BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import type { EntityView } from '../../framework/ecs/EntityView';
import { PathDefine } from '../../framework/loader/PathDefine';
import { SysDefine } from '../../base/SysDefine';
import type { Asset } from '../../base/tables';
import { DrawnEntity } from './DrawnEntity';
import { listRewards, PER_ROW } from './listRewards';
import { genAssetInfoAry, genAssetInfoAryByReward } from '../../items/AssetHelper';
import { type RewardRecord } from '../../framework/hub/AssetInfo';
import { RewardPreviewUI } from './RewardPreviewUI';

interface PreviewParam {
  /** Either all as `Asset` or all as `RewardRecord`. */
  rewards: readonly Asset[] | readonly RewardRecord[];
  title?: string;
}

/** The panel is higher from this number of rows on. */
const MANY_ROWS = 3;

/** Shows what a box, a stage or a milestone will give. */
@BindSys(SysDefine.RewardPreview)
@regClassNameSign('RewardPreviewEntity')
export class RewardPreviewEntity extends DrawnEntity<EntityView, PreviewParam> {
  override prefabPath = PathDefine.rewardPreview;
  private ui!: RewardPreviewUI;

  override onLoadBefore(): void {
    this.addResInfo(PathDefine.assetItem, Prefab);
  }

  override onInit(): void {
    this.ui = this.node.getComponent(RewardPreviewUI)!;
    this.ui.btnConfirm.node.on('click', () => this.dispose(), this);
  }

  protected override draw({ rewards, title = '' }: PreviewParam): void {
    this.ui.labelTitle.text = title;
    this.ui.setIsHigh(Math.ceil(rewards.length / PER_ROW) >= MANY_ROWS);
    const infos = areAssets(rewards) ? genAssetInfoAry(rewards) : genAssetInfoAryByReward(rewards);
    listRewards(this.ui.listRewards, infos);
  }
}

const areAssets = (rewards: PreviewParam['rewards']): rewards is readonly Asset[] =>
  Array.isArray(rewards[0]);
