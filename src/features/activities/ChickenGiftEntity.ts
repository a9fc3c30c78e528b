import { Prefab } from '../../engine';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { PathDefine } from '../../framework/loader/PathDefine';
import { genAssetInfo } from '../../items/AssetHelper';
import { GameModel } from '../../models/GameModel';
import { listRewards } from '../../ui/common/listRewards';
import type { ActTabParam } from './ActTabParam';
import { ChickenGiftHelper } from './ChickenGiftHelper';
import type { ChickenGiftView } from './ChickenGiftView';
import { showActHead } from './showActHead';

/** A page of the activity hall: gifts that recruitment can bring. */
@regClassNameSign('ChickenGiftEntity')
export class ChickenGiftEntity extends Entity<ChickenGiftView, ActTabParam> {
  override prefabPath = PathDefine.uiHead.activity.limitActs.actChickenGift_prefab;
  override isOcclusion = false;

  override onLoadBefore(): void {
    this.addResInfo(PathDefine.assetItem, Prefab);
  }

  override onEnter(): void {
    this.show();
  }

  /** The activity may have been replaced by the next one. */
  onTabSwitchEnter(): void {
    this.show();
  }

  private show(): void {
    const { actId } = this.param;
    if (!GameModel.inst.MAct.getActInfoByActId(actId)) return;
    showActHead(this, this.view, this.param);
    const shown = ChickenGiftHelper.getParamCfgByAid(actId)?.show ?? [];
    listRewards(
      this.view.list,
      shown.map((gift) => genAssetInfo(...gift)),
    );
  }
}
