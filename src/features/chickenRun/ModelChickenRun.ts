import { ATYPE } from '../../base/ATYPE';
import { LOG } from '../../base/LOG';
import { PSC } from '../../base/PSC';
import { readConfig } from '../activities/readConfig';
import { BindId } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { GameMgr, type Reply } from '../../framework/hub/GameMgr';
import { Global } from '../../framework/hub/Global';
import { BaseModel } from '../../models/BaseModel';
import { BindActCfg, BindActClose, BindActsOpen } from '../../models/CheckOpenModelSys';
import { GameModel } from '../../models/GameModel';
import type { Rec } from '../../net/schema/fields';
import type { RaceConfig } from './rules/race';

type Info = Rec<'ChickenRunInfo'>;
type Items = Rec<'AssetItem'>[];

const ENTERED = 1;

/** The chicken run as the server tells it: the server decides how far the chicken gets and what it finds. */
@regClassNameSign('ModelChickenRun')
export class ModelChickenRun extends BaseModel {
  private readonly _actMap = new Map<number, Rec<'ActivityRecord'>>();
  private readonly _actConfig = new Map<number, RaceConfig>();
  private readonly _infoMap = new Map<number, Info>();
  /** The card that was active during the last roll: it may have turned the chicken's direction. */
  private readonly _preBuffIdMap = new Map<number, number>();
  private readonly _useDiceAdds: Items[] = [];
  private readonly _selectBuffAdds: Items[] = [];
  /** True while the server's answer to a roll is awaited: a second roll would cost another die. */
  isRolling = false;

  // ---------------------------------------------------------------- activities

  @BindActCfg(ATYPE.ChickenRun)
  protected _recvCfg(atype: ATYPE, aid: number): void {
    const record = GameModel.inst.MAct.getAct(atype, aid);
    if (!record) return;
    this._actConfig.set(aid, readConfig<RaceConfig>(record) ?? {});
    this._actMap.set(aid, record);
  }

  @BindActsOpen(ATYPE.ChickenRun)
  protected _recvOpen(_atype: ATYPE, aids: number[]): void {
    void GameMgr.inst.sendMsgToServer(PSC.ActChickenRunInfo, { aids });
  }

  @BindActClose(ATYPE.ChickenRun)
  protected _recvClose(_atype: ATYPE, aid: number): void {
    for (const map of [this._actMap, this._actConfig, this._infoMap]) map.delete(aid);
  }

  // ---------------------------------------------------------------- requests

  /** Asks for the state of all open races. */
  async sendOpenedInfo() {
    const aids = [...this._infoMap.keys()];
    return aids.length > 0 ? GameMgr.inst.sendMsgToServer(PSC.ActChickenRunInfo, { aids }) : undefined;
  }

  sendRewards(aid: number, id: number) {
    return GameMgr.inst.sendMsgToServer(PSC.ActChickenRunRewards, { aid, id });
  }

  /** `steps` is the chosen number; 0 rolls a random one. */
  async sendUseDice(aid: number, steps: number) {
    this.isRolling = true;
    const reply = await GameMgr.inst.sendMsgToServer(PSC.ActChickenRunUsedice, { aid, steps });
    this.isRolling = false;
    return reply;
  }

  /** `buff` is the number of the card, from 1 to 3. */
  sendSelectBuff(aid: number, buff: number) {
    return GameMgr.inst.sendMsgToServer(PSC.ActChickenRunSelectBuff, { aid, buff });
  }

  sendBuyDice(aid: number, buyNum: number) {
    return GameMgr.inst.sendMsgToServer(PSC.ActChickenRunBuyDice, { aid, buyNum });
  }

  /** Reports the first visit of a day, which brings a reward. */
  async sendEnter(aid: number) {
    const info = this.getInfo(aid);
    if (!info || info.redpoint === ENTERED) return undefined;
    return GameMgr.inst.sendMsgToServer(PSC.ActChickenRunEnter, { aid });
  }

  // ---------------------------------------------------------------- questions

  /** Rewards of rolls that were not shown yet, oldest first; `selectBuffAdds` are those of cards. */
  get useDiceAdds(): Items[] {
    return this._useDiceAdds;
  }

  get selectBuffAdds(): Items[] {
    return this._selectBuffAdds;
  }

  getCfg(aid: number): RaceConfig | undefined {
    return this._actConfig.get(aid);
  }

  getAllAids(): number[] {
    return [...this._infoMap.keys()].sort((a, b) => a - b);
  }

  getInfo(aid: number): Info | undefined {
    return this._infoMap.get(aid);
  }

  getEndTime(aid: number): number {
    return this._actMap.get(aid)?.endTime ?? 0;
  }

  getPreBuffId(aid: number): number | undefined {
    return this._preBuffIdMap.get(aid);
  }

  getMaps(aid: number): Info['map'] | undefined {
    return this.getInfo(aid)?.map;
  }

  getHasBuyDice(aid: number): number {
    return this.getInfo(aid)?.hasBuy ?? 0;
  }

  // ---------------------------------------------------------------- messages

  /** Copies changed fields into the stored state of a race. */
  private change(aid: number, news: Partial<Info>): void {
    const info = this.getInfo(aid);
    if (!info) return LOG.E(`${aid} 活动查询异常`);
    if (news.buffid !== undefined) this._preBuffIdMap.set(aid, info.buffid);
    Object.assign(info, news);
  }

  @BindId(PSC.ActChickenRunInfo)
  protected _onInfo({ sMsg }: Reply<PSC.ActChickenRunInfo>): void {
    for (const info of sMsg?.infos ?? []) this._infoMap.set(info.aid, info);
  }

  @BindId(PSC.ActChickenRunRewards)
  protected _onRewards({ sMsg }: Reply<PSC.ActChickenRunRewards>): void {
    if (!sMsg) return;
    this.change(sMsg.aid, { idxs: sMsg.idxs ?? [] });
    Global.showRewardServeView(sMsg.adds);
  }

  @BindId(PSC.ActChickenRunUsedice)
  protected _onUseDice({ sMsg }: Reply<PSC.ActChickenRunUsedice>): void {
    if (!sMsg) return;
    const { aid, map, pos, hasBuff, buffid, adds } = sMsg;
    this.change(aid, { map: map ?? [], pos, hasBuff, buffid });
    if (adds?.length) this._useDiceAdds.push(adds);
  }

  @BindId(PSC.ActChickenRunSelectBuff)
  protected _onSelectBuff({ sMsg }: Reply<PSC.ActChickenRunSelectBuff>): void {
    if (!sMsg) return;
    const { aid, buffid, pos, hasBuff, adds } = sMsg;
    this.change(aid, { buffid, pos, hasBuff });
    if (adds?.length) this._selectBuffAdds.push(adds);
  }

  @BindId(PSC.ActChickenRunBuyDice)
  protected _onBuyDice({ sMsg }: Reply<PSC.ActChickenRunBuyDice>): void {
    if (!sMsg) return;
    this.change(sMsg.aid, { hasBuy: sMsg.hasBuy });
    Global.showRewardServeView(sMsg.adds);
  }

  @BindId(PSC.ActChickenRunEnter)
  protected _onEnter({ sMsg }: Reply<PSC.ActChickenRunEnter>): void {
    if (sMsg) this.change(sMsg.aid, { redpoint: sMsg.redpoint });
  }
}
