import { ASSET } from '../../base/ASSET';
import { IncreSync } from '../../base/IncreSync';
import { PSC } from '../../base/PSC';
import { Ref } from '../../base/Ref';
import { SysDefine } from '../../base/SysDefine';
import type { EquipRow } from '../../base/tables';
import { RefDataMgr } from '../../config/RefDataMgr';
import { clock } from '../../engine';
import { format, formats } from '../../framework/common/format';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { BindId, BindIdArray } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import type { Message } from '../../framework/ecs/Message';
import { GameMgr } from '../../framework/hub/GameMgr';
import { Global } from '../../framework/hub/Global';
import { PathDefine } from '../../framework/loader/PathDefine';
import { AssetHelp, genAssetInfo } from '../../items/AssetHelper';
import type { AssetInfo } from '../../framework/hub/AssetInfo';
import { BindSysOpen } from '../../models/CheckOpenModelSys';
import { SyncModel, type SyncRecords } from '../../models/sync/SyncModel';
import { light } from '../../navigation/light';
import { Red } from '../../navigation/Red';
import { SystemOpen } from '../../navigation/SystemOpen';
import type { Rec } from '../../net/schema/fields';
import { EQUIP_TYPES, EquipType } from './EquipDefine';
type Stack = Rec<'EquipStack'>;
interface Equipped {
  equips?: Stack[] | null;
  equip?: Stack | null;
  rewards?: Rec<'AssetItem'>[] | null;
}

/**
 * Milliseconds until the red dots are updated after a start from the cache, as other things are more urgent.
 */
const REDS_LATER = 5000;
/** With less money the forge's red dot stays off. */
const ENOUGH_MONEY = 1_000_000;

const TITLES: Readonly<Record<number, number>> = {
  [EquipType.Hats]: 300008,
  [EquipType.Weapons]: 300006,
  [EquipType.Shoes]: 300009,
  [EquipType.Clothes]: 300007,
};
const ICONS: Readonly<Record<number, string>> = {
  [EquipType.Hats]: 'icon_tk_%s',
  [EquipType.Weapons]: 'icon_sq_%s',
  [EquipType.Shoes]: 'icon_xz_%s',
  [EquipType.Clothes]: 'icon_kj_%s',
};

const scoreOf = ({ color, star }: EquipRow): number => 10 * color + star;

/** The player's unused equipment, as a number for each kind, and the rules of the forge. */
@regClassNameSign('ModelEquip')
export class ModelEquip extends SyncModel<Stack> {
  readonly increSync = IncreSync.Equip;
  protected readonly numberFields = ['id', 'num', 'v'] as const;

  private readonly equipsDict = new Map<number, AssetInfo[]>();
  /** Types whose list in `equipsDict` is up to date. */
  private readonly _equipsModifys = new Set<number>();
  private equipLibDict?: Map<number, AssetInfo[]>;
  /** For each piece of equipment, the id of the equipment from which the forge makes it. */
  private readonly equipLinkDict = new Map<number, number>();
  private auto = 0;
  private redTimer?: ReturnType<typeof clock.after>;

  override onDestroy(): void {
    this.redTimer?.stop();
    super.onDestroy();
  }

  override applyDB(db: SyncRecords<Stack>): void {
    super.applyDB(db);
    this.redTimer?.stop();
    this.redTimer = clock.after(REDS_LATER, () => this.updateRedPoint());
  }

  /** Whether the forge may also use pieces that heroes wear. */
  isAuto(): boolean {
    return this.auto > 0;
  }

  @BindSysOpen(SysDefine.S14)
  onFunc(): void {
    this.updateRedPoint();
    // Asked early, so that the forge needn't wait for the answer when it opens.
    void this.sendEquipInfo();
  }

  getEquipCfgInfo(id: number): EquipRow | undefined {
    return RefDataMgr.inst.getRefDic(Ref.Equip)?.get(id);
  }

  getFreeCountByEid(id: number): number {
    return this.records[id]?.num ?? 0;
  }

  // ---------------------------------------------------------------- lists

  /** The unused pieces of a type, the worst first. */
  getCanEquipList(type: number): AssetInfo[] {
    const list = this.held(type).map(({ id, num }) => genAssetInfo(ASSET.equip, id, num));
    this.equipsDict.set(type, list);
    this._equipsModifys.add(type);
    return list;
  }

  /** One entry for each unused piece, the worst first. */
  getEquipListData(): AssetInfo[] {
    return this.held(EquipType.All).flatMap(({ id, num }) =>
      Array.from({ length: num }, () => genAssetInfo(ASSET.equip, id, 1)),
    );
  }

  /** The unused pieces of a type, the best first. */
  getCanEquipListToBag(type: number): AssetInfo[] {
    return this.freshList(type).toReversed();
  }

  /** Unused pieces that are better than the worn one, the best first. */
  getCanEquipListToDress(type: number, worn = 0): AssetInfo[] {
    const row = worn ? this.getEquipCfgInfo(worn) : undefined;
    const least = row ? scoreOf(row) : 0;
    return this.getCanEquipListToBag(type).filter(
      ({ subId }) => scoreOf(this.getEquipCfgInfo(subId)!) > least,
    );
  }

  /** Number of pieces in the list created last. */
  getEquipNum(id: number, type: number = EquipType.All): number {
    return this.equipsDict.get(type)?.find(({ subId }) => subId === id)?.num ?? 0;
  }

  /** Number of pieces of at least this level in the list created last. */
  getEnoughLvEquipNum(type: number, level: number): number {
    const fitting = (this.equipsDict.get(type) ?? []).filter(
      ({ subId }) => (this.getEquipCfgInfo(subId)?.level ?? -1) >= level,
    );
    return fitting.reduce((sum, { num }) => sum + num, 0);
  }

  getNameByType(type: number, level: number): string {
    const rows = RefDataMgr.inst.getRefData(Ref.Equip) ?? [];
    const row = rows.find((one) => one.type === type && one.level === level);
    return row ? TextLanguage.getText(row.name) : '';
  }

  private held(type: number): Stack[] {
    return Object.values(this.records)
      .filter(({ id, num }) => {
        const row = this.getEquipCfgInfo(id);
        return num >= 1 && row && (type === EquipType.All || row.type === type);
      })
      .sort(
        (a, b) => scoreOf(this.getEquipCfgInfo(a.id)!) - scoreOf(this.getEquipCfgInfo(b.id)!) || a.id - b.id,
      );
  }

  private freshList(type: number): AssetInfo[] {
    return (this._equipsModifys.has(type) && this.equipsDict.get(type)) || this.getCanEquipList(type);
  }

  // ---------------------------------------------------------------- the forge

  /** Id of the equipment from which the forge makes this piece; 0 before the first call of `getCanEquipListToHeC`. */
  getEquipLinkId(target: number): number {
    return this.equipLinkDict.get(target) ?? 0;
  }

  /** Equipment of one type that the forge can make, the simplest first. */
  getCanEquipListToHeC(type: number): AssetInfo[] {
    this.equipLibDict ??= this.makeTargets();
    return this.equipLibDict.get(type) ?? [];
  }

  private makeTargets(): Map<number, AssetInfo[]> {
    const ids = new Map<number, Set<number>>();
    for (const { id, type, upgradeId } of RefDataMgr.inst.getRefData(Ref.Equip) ?? []) {
      if (!upgradeId) continue;
      if (!ids.has(type)) ids.set(type, new Set());
      ids.get(type)!.add(upgradeId);
      this.equipLinkDict.set(upgradeId, id);
    }
    const score = ({ quality, star = 0 }: AssetInfo) => 10_000 * quality + star;
    const entries = [...ids].map(([type, targets]): [number, AssetInfo[]] => [
      type,
      [...targets].map((id) => genAssetInfo(ASSET.equip, id, 1)).sort((a, b) => score(a) - score(b)),
    ]);
    return new Map(entries);
  }

  getTabIconByType(type: number, selected: boolean): string {
    return format(PathDefine.sysIconUrl, formats(ICONS[type] ?? '', selected ? 1 : 2));
  }

  getTabTitleByType(type: number): string {
    return TextLanguage.getText(TITLES[type] ?? 0);
  }

  /**
   * Lights a dot for each piece that can be made, and the forge's own dot only if the player has enough
   * money.
   */
  updateRedPoint(): void {
    const isOpen = SystemOpen.checkSysOpen(SysDefine.S14);
    let isCalling = false;
    for (const type of EQUIP_TYPES)
      for (const { subId: target } of this.getCanEquipListToHeC(type)) {
        const row = this.getEquipCfgInfo(this.getEquipLinkId(target))!;
        const isReady = this.getFreeCountByEid(row.id) >= row.upgradeNum;
        light(Red.keys['forgeEquip{0}'], isReady, [target], [{ k: Red.keys['forgeTab{0}'], values: [type] }]);
        isCalling ||=
          isReady && isOpen && AssetHelp.getAssetHas(...(row.upgradeCost[0] ?? [])) >= ENOUGH_MONEY;
      }
    light(Red.keys['system{0}'], isCalling, [SysDefine.S14]);
  }

  // ---------------------------------------------------------------- requests

  sendEquipInfo = () => GameMgr.inst.sendMsgToServer(PSC.EquipInfo, {});
  sendEquipWear = (eid: number, id: number) => GameMgr.inst.sendMsgToServer(PSC.EquipWear, { eid, id });
  sendEquipOff = (eid: number, id: number) => GameMgr.inst.sendMsgToServer(PSC.EquipOff, { eid, id });
  sendEquipOneWear = (eid: number, eqs: number[]) =>
    GameMgr.inst.sendMsgToServer(PSC.EquipOneWear, { eid, eqs });
  sendEquipOneOff = (eid: number) => GameMgr.inst.sendMsgToServer(PSC.EquipOneOff, { eid });
  sendgetEquip = () => GameMgr.inst.sendMsgToServer(PSC.getEquip, {});
  sendEquipCompose = (id: number, num: number) => GameMgr.inst.sendMsgToServer(PSC.EquipCompose, { id, num });
  sendsaleEquip = (id: number, num: number) => GameMgr.inst.sendMsgToServer(PSC.saleEquip, { id, num });
  sendpushEquip = () => GameMgr.inst.sendMsgToServer(PSC.pushEquip, {});
  sendpushEqWear = () => GameMgr.inst.sendMsgToServer(PSC.pushEqWear, {});
  sendEquipOneCompose = (id: number) => GameMgr.inst.sendMsgToServer(PSC.EquipOneCompose, { id });
  sendEquipAutoCompose = () => GameMgr.inst.sendMsgToServer(PSC.EquipAutoCompose, {});

  // ---------------------------------------------------------------- from the server

  @BindIdArray([PSC.EquipInfo, PSC.EquipAutoCompose])
  protected _onAuto({ sMsg }: Message<{ auto?: number } | null>): void {
    // An answer that holds nothing but zeros has no body.
    this.auto = sMsg?.auto ?? 0;
  }

  @BindIdArray([
    PSC.IncrEquip,
    PSC.EquipWear,
    PSC.EquipOff,
    PSC.EquipOneWear,
    PSC.EquipOneOff,
    PSC.getEquip,
    PSC.saleEquip,
    PSC.pushEquip,
  ])
  protected _onStacks({ sMsg }: Message<Equipped | null>): void {
    this._equipsModifys.clear();
    for (const stack of [...(sMsg?.equips ?? []), ...(sMsg?.equip ? [sMsg.equip] : [])])
      this.put(stack.id, stack);
    this.updateRedPoint();
  }

  @BindIdArray([PSC.EquipCompose, PSC.EquipOneCompose])
  protected _onComposed(message: Message<Equipped | null>): void {
    this._onStacks(message);
    const rewards = message.sMsg?.rewards;
    if (rewards?.length) Global.showRewardServeView(rewards);
  }

  @BindId(PSC.getWallet)
  protected _onWallet(): void {
    if (SystemOpen.checkSysOpen(SysDefine.S14)) this.updateRedPoint();
  }
}
