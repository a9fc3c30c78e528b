import { pCardType, RechargeType } from '../../base/Define';
import { PSC } from '../../base/PSC';
import { Ref } from '../../base/Ref';
import type { TeQuanRow } from '../../base/tables';
import { ChargeHelper } from '../commerce/ChargeHelper';
import { RefDataMgr } from '../../config/RefDataMgr';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { canPay } from '../../ui/helpers/Expend';
import { GameMgr } from '../../framework/hub/GameMgr';
import { Global } from '../../framework/hub/Global';
import { ADType } from '../../launcher/TaUtil';
import { GameModel } from '../../models/GameModel';
import { SpeedUp, type SpeedUps, speedUpsOf } from './rules/idleTime';

/** The card for idle time: its kind, which is also its row in the table. */
const HANG_UP_CARD = pCardType.HangUp;

export const hangUpCard = (): TeQuanRow | undefined =>
  RefDataMgr.inst.getRefDic(Ref.TeQuan)?.get(HANG_UP_CARD);

/** How many speed-ups of idle time the player has left today, and their price. */
export function speedUps(): SpeedUps & { hasCard: boolean; advUsed: number; advMax: number } {
  const { MMLine } = GameModel.inst;
  const hasCard = MMLine.isHasActiveTqCard();
  return {
    ...speedUpsOf(MMLine.getDiaSpeedTimes(), MMLine.getCardSpeedTimes(), hasCard),
    hasCard,
    advUsed: MMLine.getAdvSpeedTimes(),
    advMax: MMLine.getAdvSpeedMax(),
  };
}

const send = (ttype: SpeedUp) => GameMgr.inst.sendMsgToServer(PSC.MLineSpeed, { ttype });

/** Uses a speed-up for diamonds or for free. Reads the current price, since the button may show an old one. */
export function onBtnDia(): void {
  const { used, limit, isFree, cost } = speedUps();
  if (used >= limit) return Global.showTipId(Strings.s500027);
  if (isFree || !cost || canPay(cost)) void send(SpeedUp.diamonds);
}

export async function onBtnAdv(): Promise<void> {
  const { advUsed, advMax } = speedUps();
  if (advUsed >= advMax) return Global.showTipId(Strings.s500028);
  if (await Global.showADView(ADType.MLineRoleExpSpeed)) void send(SpeedUp.advertisement);
}

export function buyHangUpCard(): void {
  const card = hangUpCard();
  if (!card) return;
  const productName = TextLanguage.getText(Strings.s30040);
  void ChargeHelper.charge(RechargeType.pCard, HANG_UP_CARD, card.chargeId, { productName });
}
