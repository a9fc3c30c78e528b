import { ATYPE } from '../../base/ATYPE';
import { HOUR_S } from '../../base/durations';
import { PSC } from '../../base/PSC';
import { Ref } from '../../base/Ref';
import type { FeatherConfigRow } from '../../base/tables';
import { RefDataMgr } from '../../config/RefDataMgr';
import { BindId } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { GameMgr, type Reply } from '../../framework/hub/GameMgr';
import { BaseModel } from '../../models/BaseModel';
import { BindActClose, BindActOpen } from '../../models/CheckOpenModelSys';
import { GameModel } from '../../models/GameModel';

const FULL = 100;

/** Activities in which feathers drop, with a shop that takes them. */
@regClassNameSign('ModelActFeather')
export class ModelActFeather extends BaseModel {
  private readonly cfgDic = new Map<number, FeatherConfigRow>();
  /** Price in percent of the full price, by activity. */
  private readonly discountDic = new Map<number, number>();

  @BindActOpen(ATYPE.Feather)
  protected _recvOpen(atype: ATYPE, aid: number): void {
    const record = GameModel.inst.MAct.getAct(atype, aid);
    if (!record) return;
    const row = RefDataMgr.inst.getRefDic(Ref.FeatherConfig, 'act')?.get(Number(record.config));
    if (row) this.cfgDic.set(aid, row);
    this.askForDiscount(aid);
  }

  askForDiscount(aid: number): void {
    void GameMgr.inst.sendMsgToServer(PSC.ActFeatherInfo, { aid });
  }

  @BindActClose(ATYPE.Feather)
  protected _recvClose(_atype: ATYPE, aid: number): void {
    this.cfgDic.delete(aid);
    this.discountDic.delete(aid);
  }

  @BindId(PSC.ActFeatherInfo)
  protected _onInfo({ sMsg }: Reply<PSC.ActFeatherInfo>): void {
    if (sMsg) this.discountDic.set(sMsg.aid, sMsg.discount);
  }

  getCfg(aid: number): FeatherConfigRow | undefined {
    return this.cfgDic.get(aid);
  }

  getShopId(aid: number): number | undefined {
    return this.getCfg(aid)?.shopID;
  }

  getDiscount(aid: number): number {
    return this.discountDic.get(aid) || FULL;
  }

  /** End of the time in which feathers drop, in server seconds; -1 if unknown. */
  getDropEndTime(aid: number): number {
    const [row, record] = [this.getCfg(aid), GameModel.inst.MAct.getActInfoByActId(aid)];
    return row && record ? record.endTime - row.endTime * HOUR_S : -1;
  }
}
