import { regClassNameSign } from '../framework/ecs/classSigns';
import { PSC } from '../base/PSC';
import { BindId } from '../framework/ecs/Bind';
import type { Message } from '../framework/ecs/Message';
import type { Reply } from '../framework/hub/GameMgr';
import { Global } from '../framework/hub/Global';
import type { Resp } from '../net/schema/fields';
import { GameModel } from '../models/GameModel';
import { BaseModel } from '../models/BaseModel';
import { ask } from '../models/ask';

@regClassNameSign('ModelCharge')
export class ModelCharge extends BaseModel {
  /** Seconds that the first recharge is still offered. */
  getFirstCountDown(): number {
    return 0;
  }

  /** The end of the player's idle card, in seconds of server time. */
  pCardHang = 0;

  @BindId(PSC.pCardInfo)
  protected onRecvPCardInfo({ code, sMsg }: Reply<PSC.pCardInfo>): void {
    if (code !== 0) return;
    this.pCardHang = sMsg?.pCardHang ?? 0;
    GameModel.inst.MMLine.updateExpSpeedFreeRed();
  }

  /** What was paid for has come. */
  @BindId(PSC.RechargeReward)
  protected onRecvRechargeReward({ code, sMsg }: Message<Resp<'RechargeReward'> | null>): void {
    if (code !== 0) return;
    Global.showRewardServeView(sMsg?.rewards);
    void ask(PSC.RechargeConfirm);
  }

  sendPCardInfo() {
    return ask(PSC.pCardInfo);
  }

  isFirstRechargeOpen(): boolean {
    return false;
  }

  /** Nobody needs to be shown the first recharge any more. */
  isLostGiftOver(): boolean {
    return true;
  }
}
