import { ATYPE } from '../../base/ATYPE';
import { LOG } from '../../base/LOG';
import { PSC } from '../../base/PSC';
import type { ActRecruitUpRow } from '../../base/tables';
import { BindId } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { HelperManager } from '../../ui/helpers/HelperManager';
import { GameMgr, type Reply } from '../../framework/hub/GameMgr';
import { BaseModel } from '../../models/BaseModel';
import { BindActClose, BindActOpen } from '../../models/CheckOpenModelSys';
import { GameModel } from '../../models/GameModel';
import { secondsNow } from '../../models/serverClock';
import type { Rec, Resp } from '../../net/schema/fields';

type Info = Resp<'ActRecruitInfo'>;
type Activity = Rec<'ActivityRecord'>;

const NONE = -1;

/** Activities in which the player chooses a pair of heroes with a higher chance in the legend pool. */
@regClassNameSign('ModelActRecruitUp')
export class ModelActRecruitUp extends BaseModel {
  private readonly infos = new Map<number, Info>();
  /** Ids of the pairs on offer, by activity. */
  private readonly offers = new Map<number, number[]>();
  /** Running activities; the last one applies. */
  private open: { atype: ATYPE; aid: number }[] = [];

  get curAType(): number {
    return this.open.at(-1)?.atype ?? NONE;
  }

  get curAid(): number {
    return this.open.at(-1)?.aid ?? NONE;
  }

  @BindActOpen(ATYPE.RecruitUp)
  @BindActOpen(ATYPE.ActRecruitUp)
  protected _onActOpen(atype: ATYPE, aid: number): void {
    const record = GameModel.inst.MAct.getAct(atype, aid);
    if (!record) return;
    this.open.push({ atype, aid });
    this.offers.set(aid, offersIn(record));
    void this.sendActRecruitInfo();
  }

  @BindActClose(ATYPE.RecruitUp)
  @BindActClose(ATYPE.ActRecruitUp)
  protected _onActClose(atype: ATYPE, aid: number): void {
    this.infos.delete(aid);
    this.offers.delete(aid);
    this.open = this.open.filter((act) => act.atype !== atype || act.aid !== aid);
  }

  // ---------------------------------------------------------------- requests

  sendActRecruitInfo(aid = this.curAid) {
    return GameMgr.inst.sendMsgToServer(PSC.ActRecruitInfo, { aid });
  }

  sendSelect(aid: number, upid: number) {
    return GameMgr.inst.sendMsgToServer(PSC.ActRecruitSelect, { aid, upid });
  }

  @BindId(PSC.ActRecruitInfo)
  protected _onInfo({ sMsg }: Reply<PSC.ActRecruitInfo>): void {
    if (sMsg) this.infos.set(sMsg.aid, sMsg);
  }

  @BindId(PSC.ActRecruitSelect)
  protected _onSelect({ sMsg }: Reply<PSC.ActRecruitSelect>): void {
    const info = sMsg && this.infoOf(sMsg.aid);
    if (info) info.upid = sMsg.upid;
  }

  @BindId(PSC.ActRecruitLike)
  protected _onLike({ sMsg }: Reply<PSC.ActRecruitLike>): void {
    const info = sMsg && this.infoOf(sMsg.aid);
    if (info) Object.assign(info, { likes: sMsg.likes, stars: sMsg.stars });
  }

  // ---------------------------------------------------------------- questions

  getAct(aid: number): Info | undefined {
    return this.infos.get(aid);
  }

  private infoOf(aid: number): Info | undefined {
    const info = this.infos.get(aid);
    if (!info) LOG.E('[RecruitUp] 活动获取异常');
    return info;
  }

  getCurRecruitUpCfg(): Activity | undefined {
    return GameModel.inst.MAct.getAct(this.curAType, this.curAid);
  }

  getRecruitUpTeamCfgs(aid: number): readonly number[] {
    return this.offers.get(aid) ?? [];
  }

  /** The chosen pair; undefined if it is no longer on offer, -1 for an unknown activity. */
  getRecruitUpId(aid: number): number | undefined {
    const info = this.infoOf(aid);
    return info ? this.getRecruitUpTeamCfgs(aid).find((id) => id === info.upid) : NONE;
  }

  getRecruitUpSelectCfg(aid: number): ActRecruitUpRow | undefined {
    const id = this.getRecruitUpId(aid);
    return id === undefined ? undefined : GameModel.inst.MAct.getActRecruitCfg(id);
  }

  /** How many players like a pair. */
  getRecruitUpStar(aid: number, id: number): number {
    return this.infoOf(aid)?.stars.find((entry) => entry.id === id)?.star ?? 0;
  }

  isSelfLikeStar(aid: number, id: number): boolean {
    return this.infoOf(aid)?.likes.includes(id) ?? false;
  }

  /** Number of draws during the activity. */
  getRecruitUpCount(aid: number): number {
    return this.infoOf(aid)?.times ?? 0;
  }

  getCurRecruitUpTimeDesc(): string {
    const end = this.getCurRecruitUpCfg()?.endTime ?? 0;
    const left = end ? end - secondsNow() : 0;
    return HelperManager.Time.secodeToDHOrHMSStr(left);
  }

  /** Server seconds as local date and time, such as "12-23 15:40". */
  getRecruitUpTimeStr(seconds: number): string {
    const time = new Date(GameModel.inst.MGlobal.getSeverToLocalQuTime(seconds * 1000));
    const two = (value: number) => `${value}`.padStart(2, '0');
    const [month, day] = [time.getMonth() + 1, time.getDate()];
    return `${two(month)}-${two(day)} ${two(time.getHours())}:${two(time.getMinutes())}`;
  }
}

function offersIn({ config, aid }: Activity): number[] {
  try {
    const ids: unknown = JSON.parse(config ?? '[]');
    if (Array.isArray(ids)) return ids.map(Number);
  } catch {
    // reported below
  }
  LOG.E(`activity ${aid} has no list of offers: ${config}`);
  return [];
}
