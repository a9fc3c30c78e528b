import { SysDefine } from '../../base/SysDefine';
import { Bundle } from '../../engine/bundles';
import { BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { closesOn } from '../../framework/ecs/closesOn';
import { Entity } from '../../framework/ecs/Entity';
import { MsgDefine } from '../../framework/ecs/MsgDefine';
import { secondToDayStr } from '../../framework/common/timeTexts';
import { Global } from '../../framework/hub/Global';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GameModel } from '../../models/GameModel';
import { UtilUI } from '../../ui/composite/UtilUI';
import type { HangUpPrivilegeEntityView } from './HangUpPrivilegeEntityView';
import { buyHangUpCard, hangUpCard } from './speedUps';

/**
 * Sells the card with which boards can play automatically. Above a fight, a tap meant for this window would close the
 * result.
 */
@closesOn([MsgDefine.fightBegins])
@BindSys(SysDefine.HangUpPrivilegeEntityView)
@regClassNameSign('HangUpPrivilegeEntity')
export class HangUpPrivilegeEntity extends Entity<HangUpPrivilegeEntityView> {
  override prefabPath = PathDefine.uiHead.s_mineline.entity_HangUpPrivilege_prefab;

  override onLoadBefore(): void {
    this.addResInfo(PathDefine.uiHead.mlineAbyss.head, Bundle);
  }

  override onEnter(): void {
    const { view } = this;
    const card = hangUpCard();
    const left = GameModel.inst.MMLine.getActiveTqCardOverTime();
    view.v_lbl_price_.text = Global.getPriceText(card?.chargeId ?? 0);
    UtilUI.setNodeRewardsArr(view.v_node_topasset_, card?.reward ?? [], left > 0, true);
    view.v_btn_buy_.node.active = left <= 0;
    view.v_node_data_.active = left > 0;
    view.v_lbl_day_.text = secondToDayStr(left);
    view.v_btn_buy_.node.on('click', () => this.onBuy(), this);
  }

  private onBuy(): void {
    buyHangUpCard();
    this.dispose();
  }
}
