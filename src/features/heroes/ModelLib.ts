import { ConfigEnum } from '../../base/ConfigEnum';
import { IncreSync } from '../../base/IncreSync';
import { PSC } from '../../base/PSC';
import { Ref } from '../../base/Ref';
import { SysDefine } from '../../base/SysDefine';
import type { HeroRow } from '../../base/tables';
import { PiecemealCfgMgr } from '../../config/PiecemealCfgMgr';
import { RefDataMgr } from '../../config/RefDataMgr';
import { BindId, BindIdArray } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import type { Message } from '../../framework/ecs/Message';
import { GameMgr, type Reply } from '../../framework/hub/GameMgr';
import { Global } from '../../framework/hub/Global';
import { isOpen } from '../../models/ask';
import { BindSysOpen } from '../../models/CheckOpenModelSys';
import { SyncModel } from '../../models/sync/SyncModel';
import { light } from '../../navigation/light';
import { Red } from '../../navigation/Red';
import type { Rec } from '../../net/schema/fields';
import type { GetHeroParam } from './library/GetHeroShowEntity';
import { CountryType } from './HeroDefine';

type Entry = Rec<'HeroMapRecord'>;

/** Heroes with fewer stars (in tenths) get no screen of their own when they are new. */
const SHOWN_FROM = 40;

const { keys } = Red;
const familyOf = (id: number): HeroRow | undefined => RefDataMgr.inst.getRefDic(Ref.Hero)?.get(id);
const filter = (): readonly number[] => PiecemealCfgMgr.inst.getConfigDataByEnum(ConfigEnum.LibFilter) ?? [];

/** The library: all families of which the player ever had a hero. */
@regClassNameSign('ModelLib')
export class ModelLib extends SyncModel<Entry> {
  readonly increSync = IncreSync.HeroMaps;
  protected readonly numberFields = ['id', 'v'] as const;
  readonly lineCount = 3;

  private families: readonly HeroRow[] = [];
  private readonly sorted = new Map<CountryType, readonly HeroRow[]>();
  /** Families that the player already had before the current draw, and those shown since. */
  private readonly known = new Set<number>();

  isActive(id: number): boolean {
    return this.records[id] !== undefined;
  }

  /** Whether the reward for a new family still has to be taken. */
  isGetFirstReward(id: number): boolean {
    return this.records[id]?.claim === 0;
  }

  /** The most stars with which the player ever had the hero. */
  getHightStar(id: number): number {
    return this.records[id]?.star ?? 0;
  }

  getAllHeroDatas(): readonly HeroRow[] {
    if (this.families.length > 0) return this.families;
    const shown = new Set(filter());
    this.families = (RefDataMgr.inst.getRefData(Ref.Hero) ?? []).filter(({ familyId }) =>
      shown.has(familyId),
    );
    return this.families;
  }

  /** Sorted by quality, the highest first. */
  getSortHeroDatas(country: CountryType): readonly HeroRow[] {
    const there = this.sorted.get(country);
    if (there) return there;
    const rankOf = ({ quality, country: of, sortID }: HeroRow) => 1_000_000 * quality + 10_000 * of - sortID;
    const list = this.getAllHeroDatas()
      .filter((row) => country === CountryType.All || row.country === country)
      .toSorted((a, b) => rankOf(b) - rankOf(a));
    if (list.length > 0) this.sorted.set(country, list);
    return list;
  }

  /** The number of stars with which the library shows a hero. */
  getFixedStar(id: number): number {
    return this.fixedOf(id)?.[2] || (familyOf(id)?.baseStar ?? 0);
  }

  getFixedLevel(id: number): number {
    return this.fixedOf(id)?.[1] ?? 1;
  }

  private fixedOf(id: number) {
    const rows = PiecemealCfgMgr.inst.getConfigDataByEnum(ConfigEnum.LibFixedParam) ?? [];
    return rows.find(([quality]) => quality === familyOf(id)?.quality);
  }

  // ---------------------------------------------------------------- new heroes

  /** Called before a draw. */
  initTempAllHids(): void {
    this.known.clear();
    for (const id of Object.keys(this.records)) this.known.add(Number(id));
  }

  isTempActive(id: number): boolean {
    return this.known.has(id);
  }

  /** Whether a newly drawn hero gets a screen of his own; with `open`, the screen opens. */
  showGetHero(record: GetHeroParam, open = true): boolean {
    record.star ??= familyOf(record.hid)?.baseStar ?? 0;
    const isShown = !this.known.has(record.hid) && record.star >= SHOWN_FROM;
    if (isShown && open) Global.open(SysDefine.GetHeroShow, record);
    this.known.add(record.hid);
    return isShown;
  }

  // ---------------------------------------------------------------- messages

  sendClaim(id: number) {
    return GameMgr.inst.sendMsgToServer(PSC.claimHeroMapReward, { id });
  }

  @BindIdArray([PSC.IncrHeroMaps, PSC.pushHeroMaps])
  protected _onMaps({ sMsg }: Message<{ maps?: Entry[] } | null>): void {
    for (const entry of sMsg?.maps ?? []) this.put(entry.id, entry);
  }

  @BindId(PSC.claimHeroMapReward)
  protected _onClaimed({ sMsg }: Reply<PSC.claimHeroMapReward>): void {
    if (!sMsg) return;
    const entry = this.records[sMsg.id];
    if (entry) this.put(sMsg.id, { ...entry, claim: 1 });
    if (sMsg.rewards?.length) Global.showRewardServeView(sMsg.rewards);
  }

  protected override put(key: number | string, entry: Entry): void {
    super.put(key, entry);
    this.showRed(entry);
  }

  /** Shows the dots of heroes that the player had before the library opened. */
  @BindSysOpen(SysDefine.S32)
  protected _onOpen(): void {
    for (const entry of Object.values(this.records)) this.showRed(entry);
  }

  private showRed({ id, claim }: Entry): void {
    if (!filter().includes(id)) return;
    const waits = claim === 0 && isOpen(SysDefine.S32);
    light(keys['libItem{0}'], waits, [id], [{ k: keys.lib, values: [] }]);
  }
}
