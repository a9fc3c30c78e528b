import { Prefab } from '../engine';
import { format } from '../framework/common/format';
import { TextLanguage } from '../framework/common/TextLanguage';
import { regClassNameSign } from '../framework/ecs/classSigns';
import { Entity } from '../framework/ecs/Entity';
import { style } from '../framework/helpers/timeTexts';
import { PathDefine } from '../framework/loader/PathDefine';
import { genAssetInfo } from '../items/AssetHelper';
import { GameModel } from '../models/GameModel';
import { listRewards } from '../ui/common/listRewards';
import type { ActTabParam } from './ActTabParam';
import { ChickenGiftHelper } from './ChickenGiftHelper';
import type { ChickenGiftView } from './ChickenGiftView';

/** The gifts that draws can bring: a page of the hall of activities. */
@regClassNameSign('ChickenGiftEntity')
export class ChickenGiftEntity extends Entity<ChickenGiftView, ActTabParam> {
  override prefabPath = PathDefine.uiHead.activity.limitActs.actChickenGift_prefab;
  override isOcclusion = false;

  override onLoadBefore(): void {
    this.addResInfo(PathDefine.assetItem, Prefab);
  }

  override onEnter(): void {
    const { actId, actType } = this.param;
    const { MAct, MGlobal } = GameModel.inst;
    const activity = MAct.getActInfoByActId(actId);
    if (!activity) return;
    const { view } = this;
    const left = Math.max(0, activity.endTime - MGlobal.getSecondsTime());
    view.countDownLb.setStyle(style.DDHH_HHMMSS).setCountDown(left).startTime();
    const look = MAct.getActUICfg(actType);
    if (look) {
      void view.bannerSp.url(this, format(PathDefine.limitActBigBgUrl, look.banner));
      void view.titleSp.url(this, format(PathDefine.limitActNameSpUrl, look.title));
      view.descLb.text = TextLanguage.getText(look.desc);
    }
    const shown = ChickenGiftHelper.getParamCfgByAid(actId)?.show ?? [];
    listRewards(
      view.list,
      shown.map((gift) => genAssetInfo(...gift)),
    );
  }
}
