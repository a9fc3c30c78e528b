/*
 * Takes a purchase from the price table to the platform's payment window. The steps depend on each
 * other: the price is needed for the protection check, that check must pass before the server is
 * asked for an order, and the order's id goes into the payment record. Each failed step ends the
 * purchase quietly, without an error for the caller.
 */
import type { RechargeType } from '../base/Define';
import { PSC } from '../base/PSC';
import { Ref } from '../base/Ref';
import type { ChargeRow } from '../base/tables';
import { RefDataMgr } from '../config/RefDataMgr';
import { GameMgr } from '../framework/hub/GameMgr';
import { Agent } from '../launcher/agent/Agent';
import { GameCFG } from '../launcher/GameCFG';
import { MainMgr } from '../launcher/login/MainMgr';
import { ProtectMgr } from '../launcher/protect/ProtectMgr';
import { Switch } from '../launcher/Switch';
import { GameModel } from '../models/GameModel';

interface Product {
  productName: string;
  productDesc?: string;
  /** Of the activity that sells it. */
  aid?: number;
}

export class ChargeHelper {
  /**
   * Looks rows up by their chargeId column; an unknown id gives undefined, and charge then does
   * nothing.
   */
  static getChargeInfoById(chargeId: number): ChargeRow | undefined {
    return RefDataMgr.inst.getRefDic(Ref.Charge, 'chargeId')?.get(chargeId);
  }

  /** Buys something with money: the server makes an order, the platform takes the payment. */
  static async charge(ctype: RechargeType, cid: number, chargeId: number, product: Product): Promise<void> {
    const row = ChargeHelper.getChargeInfoById(chargeId);
    if (!row) return;
    // The table's amount is divided by its exchange: 600 with an exchange of 100 makes 6. The same
    // figure goes to the protection check and to the payment.
    const Amount = row.amount / row.exchange;
    if (!(await ProtectMgr.getInstance().checkRecharge(Amount))) return;
    const order = {
      ctype,
      cid,
      aid: product.aid,
      channel: GameCFG.creativeId,
      platform: Switch.getPlatform(),
    };
    const { code, sMsg } = await GameMgr.inst.sendMsgToServer(PSC.CheckRecharge, order);
    // A refused order and a reply without an id are treated alike: no payment is opened.
    const orderId = code === 0 ? sMsg?.orderId : '';
    if (!orderId) return;
    const { MRole, MGlobal } = GameModel.inst;
    const { loginData } = MainMgr.getInstance();
    const sid = Number(loginData.getSelectSID());
    // Here productId is the cid of the goods, not the chargeId that found the price.
    const record = {
      sid,
      sname: loginData.getServerBySID(sid)?.name ?? '',
      playerId: MRole.playerId,
      openId: loginData.getOpenId() ?? '',
      nickName: MRole.username,
      level: MRole.level,
      Amount,
      productId: cid,
      productName: product.productName,
      productDesc: product.productDesc,
      cpChannel: GameCFG.creativeId,
      orderId,
      time: MGlobal.getServerTime(),
    };
    // The result comes later through the callback, so the promise of charge settles without
    // telling whether anything was paid.
    Agent.openPay((result) => {
      // Any result but 0 calls the order off on the server, by the id it gave out.
      if (result !== 0) void GameMgr.inst.sendMsgToServer(PSC.CancleRecharge, { orderId });
    }, record);
  }
}
