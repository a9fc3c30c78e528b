import { ATYPE } from '../../../base/ATYPE';
import { LOG } from '../../../base/LOG';
import { PSC } from '../../../base/PSC';
import { BindId } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { GameMgr, type Reply } from '../../../framework/hub/GameMgr';
import { Global } from '../../../framework/hub/Global';
import { BaseModel } from '../../../models/BaseModel';
import { BindActClose, BindActOpen } from '../../../models/CheckOpenModelSys';
import { GameModel } from '../../../models/GameModel';
import { light } from '../../../navigation/light';
import { Red } from '../../../navigation/Red';
import type { Rec } from '../../../net/schema/fields';

type Replacement = Rec<'ReplaceRecord'>;

/** Events where heroes and weapons are exchanged for others. */
@regClassNameSign('ModelHeroReplace')
export class ModelHeroReplace extends BaseModel {
  /** Exchanges that the player has made, by activity. */
  private readonly _infoMap = new Map<number, Replacement[]>();
  private readonly _redMap = new Map<number, number>();
  /** `act` of the exchanges on offer, by activity. */
  private readonly _cfgMap = new Map<number, number>();

  isBuy(aid: number, id: number): boolean {
    return this.recordOf(aid, id) !== undefined;
  }

  isOpen(): boolean {
    return this._infoMap.size > 0;
  }

  getCfg(aid: number): number | undefined {
    return this._cfgMap.get(aid);
  }

  /** The heroes that were handed in. */
  getReplaceHeros(aid: number, id: number): Replacement['heros'] {
    if (!this._infoMap.has(aid)) LOG.E('[英雄置换] 活动数据缺失');
    return this.recordOf(aid, id)?.heros ?? [];
  }

  private recordOf(aid: number, id: number): Replacement | undefined {
    return this._infoMap.get(aid)?.find((record) => record.id === id);
  }

  // ---------------------------------------------------------------- requests

  sendReplace(aid: number, id: number, eids: number[], wpIds: number[]) {
    return GameMgr.inst.sendMsgToServer(PSC.HeroReplace, { aid, id, eids, wpIds });
  }

  /** Tells the server that the player has seen the event, which puts the red dot out. */
  sendRed(aid: number) {
    return this._redMap.get(aid) ? GameMgr.inst.sendMsgToServer(PSC.HeroReplaceRedpoint, { aid }) : undefined;
  }

  // ---------------------------------------------------------------- messages

  @BindActOpen(ATYPE.heroDisplace)
  protected _recvOpen(atype: number, aid: number): void {
    const record = GameModel.inst.MAct.getAct(atype, aid);
    if (!record) return;
    this._cfgMap.set(aid, Number(record.config));
    void GameMgr.inst.sendMsgToServer(PSC.HeroReplaceInfo, { aid });
  }

  @BindActClose(ATYPE.heroDisplace)
  protected _recvClose(_atype: number, aid: number): void {
    this._infoMap.delete(aid);
    light(Red.keys['heroReplace{0}'], false, [aid]);
  }

  @BindId(PSC.HeroReplaceInfo)
  protected _onInfo({ sMsg }: Reply<PSC.HeroReplaceInfo>): void {
    if (!sMsg) return;
    this._infoMap.set(sMsg.aid, sMsg.infos ?? []);
    this.showRed(sMsg.aid, sMsg.redpoint);
  }

  @BindId(PSC.HeroReplaceRedpoint)
  protected _onRed({ sMsg }: Reply<PSC.HeroReplaceRedpoint>): void {
    if (sMsg) this.showRed(sMsg.aid, sMsg.redpoint);
  }

  @BindId(PSC.HeroReplace)
  protected _onReplace({ sMsg }: Reply<PSC.HeroReplace>): void {
    if (!sMsg) return;
    const { aid, info, adds } = sMsg;
    if (info) {
      const others = (this._infoMap.get(aid) ?? []).filter(({ id }) => id !== info.id);
      this._infoMap.set(aid, [...others, info]);
    }
    Global.showRewardServeView(adds);
  }

  private showRed(aid: number, red: number): void {
    this._redMap.set(aid, red);
    light(Red.keys['heroReplace{0}'], Boolean(red), [aid]);
  }
}
