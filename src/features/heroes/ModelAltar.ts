import { ASSET } from '../../base/ASSET';
import { PSC } from '../../base/PSC';
import { SysDefine } from '../../base/SysDefine';
import { BindId, BindIdArray } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import type { Message } from '../../framework/ecs/Message';
import { GameMgr, type Reply } from '../../framework/hub/GameMgr';
import { AssetHelp } from '../../items/AssetHelper';
import { BaseModel } from '../../models/BaseModel';
import { BindSysOpen } from '../../models/CheckOpenModelSys';
import { GameModel } from '../../models/GameModel';
import { secondsNow } from '../../models/serverClock';
import { light } from '../../navigation/light';
import { Red } from '../../navigation/Red';
import type { Rec } from '../../net/schema/fields';
import type { Hero } from './ModelHero';
import { ALTAR_STONE, altarPlaces, altarRest, nextPlaceCost } from './rules/altar';

export type AltarSlot = Rec<'AltarSlot'>;
type Changes = { altar?: AltarSlot | null; altars?: AltarSlot[] | null } | null;

/** The altar raises heroes to a level that its guards determine. */
@regClassNameSign('ModelAltar')
export class ModelAltar extends BaseModel {
  private _guardList: readonly number[] = [];
  private _altarInfo: readonly AltarSlot[] = [];

  getGuardList(): readonly number[] {
    return this._guardList;
  }

  getAltarInfo(): readonly AltarSlot[] {
    return this._altarInfo;
  }

  /** Number of heroes on the altar. */
  getUpNum(): number {
    return this._altarInfo.filter(({ eid }) => eid > 0).length;
  }

  getUnLockNum(): number {
    return this._altarInfo.length;
  }

  getCanUpAllHero(): Hero[] {
    return GameModel.inst.MHero.getAllHeros().filter(({ eid }) => !this.isGuard(eid) && !this.isAltar(eid));
  }

  /** The hero's own level, without the altar. */
  getAltarRealLv(eid: number): number {
    return this.slotOf(eid)?.lv ?? 0;
  }

  isGuard(eid: number): boolean {
    return this._guardList.includes(eid);
  }

  isAltar(eid: number): boolean {
    return this.slotOf(eid) !== undefined;
  }

  private slotOf(eid: number): AltarSlot | undefined {
    return eid > 0 ? this._altarInfo.find((slot) => slot.eid === eid) : undefined;
  }

  // ---------------------------------------------------------------- messages

  @BindSysOpen(SysDefine.S31)
  sendReq() {
    return GameMgr.inst.sendMsgToServer(PSC.AltarInfo);
  }

  @BindId(PSC.AltarInfo)
  protected _onInfo({ sMsg }: Reply<PSC.AltarInfo>): void {
    if (!sMsg) return;
    this.change(() => {
      this._guardList = sMsg.guards ?? this._guardList;
      if (sMsg.altars?.length) this._altarInfo = sMsg.altars;
    });
  }

  @BindIdArray([PSC.UnlockAltar, PSC.UpAltar, PSC.DownAltar, PSC.ClearAlterCd, PSC.PushAltars])
  protected _onSlots({ sMsg }: Message<Changes>): void {
    if (!sMsg) return;
    this.change(() => {
      for (const slot of [sMsg.altar, ...(sMsg.altars ?? [])]) if (slot) this.store(slot);
    });
  }

  private store(slot: AltarSlot): void {
    const at = this._altarInfo.findIndex(({ aid }) => aid === slot.aid);
    this._altarInfo = at < 0 ? [...this._altarInfo, slot] : this._altarInfo.with(at, slot);
  }

  // ---------------------------------------------------------------- red dots

  private change(apply: () => void): void {
    for (const slot of this._altarInfo) lightPlace(slot.aid, false);
    if (this.hasNext) lightPlace(this.getUnLockNum() + 1, false);
    apply();
    const now = secondsNow();
    for (const { aid, eid, ts } of this._altarInfo) lightPlace(aid, eid <= 0 && now - ts >= altarRest());
    const [stones] = nextPlaceCost(this.getUnLockNum());
    const canOpen = AssetHelp.getAssetHas(ASSET.item, ALTAR_STONE, 1) >= stones;
    if (this.hasNext) lightPlace(this.getUnLockNum() + 1, canOpen);
  }

  private get hasNext(): boolean {
    return this.getUnLockNum() < altarPlaces();
  }
}

const lightPlace = (aid: number, isOn: boolean): void => light(Red.keys['altarItem{0}'], isOn, [aid]);
