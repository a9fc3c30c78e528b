import { regClassNameSign } from '../framework/ecs/classSigns';
import { PSC } from '../base/PSC';
import { BindId } from '../framework/ecs/Bind';
import type { Reply } from '../framework/hub/GameMgr';
import { GameModel } from '../models/GameModel';
import { BaseModel } from '../models/BaseModel';
import { ask } from '../models/ask';

@regClassNameSign('ModelCharge')
export class ModelCharge extends BaseModel {
  /** The end of the player's idle card, in seconds of server time. */
  pCardHang = 0;

  @BindId(PSC.pCardInfo)
  protected onRecvPCardInfo({ code, sMsg }: Reply<PSC.pCardInfo>): void {
    if (code !== 0) return;
    this.pCardHang = sMsg?.pCardHang ?? 0;
    GameModel.inst.MMLine.updateExpSpeedFreeRed();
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
