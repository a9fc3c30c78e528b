import { RechargeType } from '../../../base/Define';
import { PSC } from '../../../base/PSC';
import { SysDefine } from '../../../base/SysDefine';
import { ChargeHelper } from '../../commerce/ChargeHelper';
import { Bundle } from '../../../engine/bundles';
import { Strings } from '../../../framework/common/Strings';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { BindId, BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import { Global } from '../../../framework/hub/Global';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { GameModel } from '../../../models/GameModel';
import { HonourHelpData } from './HonourHelpData';
import type { HonourPayData } from './HonourPayData';
import type { UIHonourUnlock } from './UIHonourUnlock';

const text = TextLanguage.getText;

/** A window that offers the paid rewards of a standing book. */
@BindSys(SysDefine.HonourUnlockDialogEntity)
@regClassNameSign('HonourUnlockDialogEntity')
export class HonourUnlockDialogEntity extends Entity<UIHonourUnlock, HonourPayData> {
  override prefabPath = PathDefine.uiHead.honourHand.honourUnlock_prefab;

  override onLoadBefore(): void {
    this.addResInfo(PathDefine.uiHead.tysys.sys_honourHand.head, Bundle);
  }

  override onInit(): void {
    this.view.updateData(this.param);
    this.view.onClickPay = () => Global.ask(text(Strings.s3040031), () => this.buy());
  }

  private buy(): void {
    const { showId } = this.param;
    const row = GameModel.inst.MHonour.getPayRawData().get(showId);
    if (!row) return;
    const productName = text(HonourHelpData.getRroductName(showId));
    void ChargeHelper.charge(RechargeType.Glory, showId, row.chargeId, { productName });
  }

  @BindId(PSC.RechargeConfirm)
  protected _onConfirm(): void {
    this.dispose();
  }
}
