import { Prefab } from '../../engine';
import { Bundle } from '../../engine/bundles';
import { ASSET } from '../../base/ASSET';
import { SysDefine } from '../../base/SysDefine';
import { ActionName } from '../../battle/engine/defs/DuelEnums';
import { BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { IS_ENTITY_NULL_OR_DESTROY } from '../../framework/ecs/isGone';
import { Entity } from '../../framework/ecs/Entity';
import { PathDefine } from '../../framework/loader/PathDefine';
import type { AssetInfo } from '../../framework/hub/AssetInfo';
import { listRewards } from '../../ui/common/listRewards';
import type { ChickenGiftRewardView } from './ChickenGiftRewardView';

interface Param {
  rewards: AssetInfo[];
  callback?: () => void;
}

const CHICK = 'chick_1';
const TRACK = 0;
/** Sorts the gifts: higher values first, all other kinds last. */
const WEIGHTS = new Map<number, number>([
  [ASSET.weapon, 2],
  [ASSET.hero, 1],
]);
const weightOf = ({ proId }: AssetInfo): number => WEIGHTS.get(proId) ?? 0;

/** Shows the gifts that recruitment has brought, delivered by the chick. */
@BindSys(SysDefine.ChickenGiftReward)
@regClassNameSign('ChickenGiftRewardEntity')
export class ChickenGiftRewardEntity extends Entity<ChickenGiftRewardView, Param> {
  override prefabPath = PathDefine.uiHead.chickenGift.chickenGiftReward_prefab;
  override isUnique = false;

  override onLoadBefore(): void {
    this.addResInfo(PathDefine.uiHead.tysys.commonReward.head, Bundle);
    this.addResInfo(PathDefine.assetItem, Prefab);
  }

  override onInit(): void {
    this.view.root.active = false;
  }

  override onEnter(): void {
    this.param.rewards.sort((a, b) => weightOf(b) - weightOf(a));
    listRewards(this.view.list, this.param.rewards);
    void this.greet();
  }

  override onDestroy(): void {
    this.param.callback?.();
  }

  private async greet(): Promise<void> {
    const { view } = this;
    await view.sketeton.createSkelByName(CHICK);
    if (IS_ENTITY_NULL_OR_DESTROY(this)) return;
    view.sketeton.setCompleteListener(() => {
      view.sketeton.clearCompleteListener();
      view.playShowAni();
    });
    // If the chick could not be loaded, the gifts appear without it.
    if (!view.sketeton.setAnimation(TRACK, ActionName.stand, false)) view.playShowAni();
  }
}
