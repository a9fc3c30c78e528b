import { LOG } from '../../base/LOG';
import { pCardType, RechargeType } from '../../base/Define';
import { Ref } from '../../base/Ref';
import type { ChargeRow, DiamondRow, TeQuanRow } from '../../base/tables';
import { RefDataMgr } from '../../config/RefDataMgr';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { CurrencySymbol } from '../../framework/hub/ConfigDefine';
import { Agent } from '../../launcher/agent/Agent';
import { GameCFG } from '../../launcher/GameCFG';
import { MainMgr } from '../../launcher/login/MainMgr';
import { ProtectMgr } from '../../launcher/protect/ProtectMgr';
import { GameModel } from '../../models/GameModel';
import { millisecondsNow } from '../../models/serverClock';
import { type ChargeEntry, PCardTypeToTeQuanId, type Product } from './ChargeDefine';

/** Handles every purchase with real money. */
export class ChargeHelper {
  /** Orders and pays; the server sends the rewards by itself once the payment went through. */
  static async charge(ctype: RechargeType, cid: number, chargeId: number, product: Product): Promise<void> {
    const row = ChargeHelper.getChargeInfoById(chargeId);
    if (!row) return LOG.E(`there is no price ${chargeId}`);
    const price = row.amount / row.exchange;
    const { MCharge, MRole } = GameModel.inst;
    // The check of a player's real name can take seconds, in which an impatient player taps again.
    const purchase = [ctype, cid, product.aid].join();
    if (MCharge.ordering.has(purchase)) return;
    MCharge.ordering.add(purchase);
    const orderId = await order(ctype, cid, price, product.aid).finally(() =>
      MCharge.ordering.delete(purchase),
    );
    if (!orderId) return;
    const { loginData } = MainMgr.getInstance();
    const sid = loginData.getSelectSID();
    Agent.openPay((code) => void (code !== 0 && MCharge.sendCancleRecharge(orderId)), {
      sid: Number(sid),
      sname: loginData.getServerBySID(sid)?.name ?? '',
      playerId: MRole.playerId,
      openId: loginData.getOpenId() ?? '',
      nickName: MRole.username,
      level: MRole.level,
      Amount: price,
      productId: cid,
      productName: product.productName,
      productDesc: product.productDesc,
      custom: orderId,
      exchange: row.exchange,
      time: millisecondsNow(),
      orderId,
      linkId: row.channelChargeId,
      cpChannel: GameCFG.creativeId,
    });
  }

  /** What the recharge screen sells: two cards, then the diamonds. */
  static getChargeList(): ChargeEntry[] {
    const cards = [pCardType.Day7, pCardType.Day30].flatMap((kind) => ChargeHelper.getTeQuanCfg(kind) ?? []);
    const packs = RefDataMgr.inst.getRefData(Ref.Diamond) ?? [];
    return [
      ...cards.map(({ id }) => ({ id, ctype: RechargeType.pCard })),
      ...packs.map(({ id }) => ({ id, ctype: RechargeType.Recharge })),
    ];
  }

  static getTeQuanCfg(kind: pCardType): TeQuanRow | undefined {
    const isFirst = kind === pCardType.Day30 && GameModel.inst.MCharge.isFirstPCard(kind);
    return RefDataMgr.inst.getRefDic(Ref.TeQuan)?.get(isFirst ? PCardTypeToTeQuanId.first30 : kind);
  }

  static getDiamondCfg(id: number): DiamondRow | undefined {
    return RefDataMgr.inst.getRefDic(Ref.Diamond)?.get(id);
  }

  static getChargeInfoById(chargeId: number): ChargeRow | undefined {
    return RefDataMgr.inst.getRefDic(Ref.Charge, 'chargeId')?.get(chargeId);
  }

  static getPayText(chargeId: number): string {
    const { amount = 0, exchange = 1 } = ChargeHelper.getChargeInfoById(chargeId) ?? {};
    return amount ? `${CurrencySymbol}${amount / exchange}` : TextLanguage.getText(Strings.s2220017);
  }
}

/** Returns the id of the new order, or "" when the player may not spend so much or the server gives none. */
async function order(ctype: RechargeType, cid: number, price: number, aid?: number): Promise<string> {
  const mayPay = await ProtectMgr.getInstance().checkRecharge(price);
  return mayPay ? GameModel.inst.MCharge.sendCheckRecharge(ctype, cid, aid) : '';
}
