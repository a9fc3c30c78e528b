import { ASSET } from '../../base/ASSET';
import { Ref } from '../../base/Ref';
import type { StoneRow, WeaponPieceRow, WeaponRow } from '../../base/tables';
import { RefDataMgr } from '../../config/RefDataMgr';
import { FIRST_LEVELS } from '../../features/weapons/rules/weaponCosts';
import { format } from '../../framework/common/format';
import { LQualityColor } from '../../framework/hub/GameDefine';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GameModel } from '../../models/GameModel';
import { ItemAniLayer } from '../../framework/hub/AssetDefine';
import type { AssetInfo } from '../../framework/hub/AssetInfo';
import { genAssetKeyByArray } from '../BagHelper';
import { getQualityBgUrl } from './heroLooks';
import { wholes } from './HPic';
import { Item, looksOf, textOf } from './Item';
import { genRecord } from './RecordBase';

const picture = (pattern: string, name: string | number | undefined): string =>
  name ? format(pattern, name) : '';
const lastNumbers = (parm: unknown): number[] => (Array.isArray(parm) ? (parm as number[]) : []);
const mixRow = (...asset: number[]) => Item.getRaw(genAssetKeyByArray(asset));

export const Equip = {
  gen(proId: number, subId: number, num: number): AssetInfo {
    const row = GameModel.inst.MEquip.getEquipCfgInfo(subId);
    const quality = row?.color ?? 1;
    return genRecord({
      proId,
      subId,
      num,
      quality,
      name: textOf(row?.name),
      dec: textOf(row?.descript),
      bgUrl: getQualityBgUrl(quality),
      iconUrl: Equip.getIconUrl(subId),
      kuangUrl: '',
      star: row?.star ?? 0,
      type: row?.type ?? 0,
    });
  },
  getIconUrl: (id: number): string =>
    picture(PathDefine.equipIcon, GameModel.inst.MEquip.getEquipCfgInfo(id)?.picId),
  has: (id: number): number => GameModel.inst.MEquip.getEquipNum(id),
};

const stoneRow = (id: number): StoneRow | undefined => RefDataMgr.inst.getRefDic(Ref.Stone)?.get(id);

/** What two and what four stones of a set add. */
function suitEffects(suitId = 0): string {
  return suitId ? `【2】${StoneRanT.getSuit2Dec(suitId)}\n【4】${StoneRanT.getSuit4Dec(suitId)}` : '';
}

export const Stone = {
  gen(proId: number, subId: number, num: number): AssetInfo {
    const row = stoneRow(subId);
    return genRecord({
      proId,
      subId,
      num,
      name: Stone.getName(subId),
      dec: suitEffects(row?.suitId),
      quality: row?.color ?? 1,
      bgUrl: getQualityBgUrl(0),
      iconUrl: Stone.getIconUrl(subId),
      kuangUrl: '',
      kuang: Stone.getKuangUrl(subId),
      posType: row?.type ?? 0,
      lv: 0,
      lock: 0,
    });
  },
  /** The record of an owned stone. */
  genDetail: ({ id, stid, lv, lock }: { id: number; stid: number; lv: number; lock?: number }): AssetInfo =>
    Object.assign(Stone.gen(ASSET.stone, id, 1), { stid, lv, lock: lock ?? 0 }),
  genMyDetail(stid: number): AssetInfo | undefined {
    const stone = GameModel.inst.MHeroStone.getStoneData(stid);
    return stone && Stone.genDetail(stone);
  },
  getName: (id: number): string => textOf(stoneRow(id)?.name),
  getIconUrl: (id: number): string => picture(PathDefine.heroIconStone, stoneRow(id)?.picId),
  getKuangUrl: (id: number): string => picture(PathDefine.heroKuangStone, stoneRow(id)?.color),
};

/** A random stone, drawn when the item is opened. */
export const StoneRan = {
  gen(proId: number, subId: number, num: number): AssetInfo {
    const row = mixRow(proId, subId, num);
    return genRecord({ proId, subId, num, ...looksOf(row), star: lastNumbers(row?.parm).at(-1) ?? 0 });
  },
};

/** A random stone of a known set. */
export const StoneRanT = {
  gen(proId: number, subId: number, num: number): AssetInfo {
    const row = mixRow(proId, subId, num);
    return Object.assign(StoneRan.gen(proId, subId, num), {
      iconUrl: picture(PathDefine.heroIconStone, row?.image),
      star: StoneRanT.getStar(proId, subId, num),
      suitId: StoneRanT.getSuit(proId, subId, num),
    });
  },
  getSuit: (proId: number, subId: number, num = 1): number =>
    lastNumbers(mixRow(proId, subId, num)?.parm).at(-1) ?? 0,
  getStar: (proId: number, subId: number, num = 1): number =>
    lastNumbers(mixRow(proId, subId, num)?.parm).at(-2) ?? 0,
  getSuit2Dec: (suitId: number): string =>
    textOf(RefDataMgr.inst.getRefDic(Ref.StoneSuit)?.get(suitId)?.suitAttr2Show),
  getSuit4Dec: (suitId: number): string =>
    textOf(RefDataMgr.inst.getRefDic(Ref.StoneSuit)?.get(suitId)?.suitAttr4Show),
};

/** The background of a weapon has its quality plus this offset. */
const GROUND_OFFSET = 4;

interface WeaponLook {
  num?: number;
  quality?: number;
  lv?: readonly number[];
  wa?: readonly number[];
  tsp?: number;
}

function genWeapon(proId: number, id: number, look: WeaponLook): AssetInfo {
  const row = Weapon.getCfg(id);
  const colour = row?.color ?? 1;
  const quality = look.quality || (colour > 1 ? colour - 1 : colour);
  return genRecord({
    proId,
    subId: id,
    num: look.num ?? 1,
    quality,
    name: Weapon.getName(id),
    dec: '',
    bgUrl: Weapon.getQualityDiUrl(quality),
    iconUrl: row ? format(PathDefine.weaponIcon, `sq_s_${row.hero}`) : '',
    kuangUrl: '',
    lv: look.lv,
    wa: look.wa,
    tsp: look.tsp ?? 0,
  });
}

/** Uses the larger pictures of the weapon screen. */
function enlarge(record: AssetInfo): AssetInfo {
  const row = Weapon.getCfg(record.subId);
  record.bgUrl = Weapon.getQualityDiOUrl(record.quality);
  record.iconUrl = row ? format(PathDefine.weaponIcon, `sq_${row.hero}`) : '';
  return record.addAnim('weaponTx2');
}

function genOwnedWeapon(wpId: number, quality?: number): AssetInfo | undefined {
  const weapon = GameModel.inst.MWeapon.getWeaponProtery(wpId);
  if (!weapon) return undefined;
  const { id, gr, lvs, wa, eid, tsp } = weapon;
  const record = genWeapon(ASSET.weapon, id, { quality: quality || gr, lv: lvs, wa, tsp });
  return Object.assign(record, { eid: wpId, isWear: eid > 0 });
}

export const Weapon = {
  gen(
    proId: number,
    id: number,
    num = 1,
    quality?: number,
    lv: readonly number[] = FIRST_LEVELS,
    wa?: readonly number[],
    tsp?: number,
  ): AssetInfo {
    return genWeapon(proId, id, { num, quality, lv, wa, tsp }).addAnim('weaponTx1');
  },
  /** The record of an owned weapon; undefined if it no longer exists. */
  genEid: (wpId: number, quality?: number) => genOwnedWeapon(wpId, quality)?.addAnim('weaponTx1'),
  genO: (
    proId: number,
    id: number,
    num = 1,
    quality?: number,
    lv: readonly number[] = FIRST_LEVELS,
    wa?: readonly number[],
    tsp?: number,
  ) => enlarge(genWeapon(proId, id, { num, quality, lv, wa, tsp })),
  genEidO(wpId: number, quality?: number): AssetInfo | undefined {
    const record = genOwnedWeapon(wpId, quality);
    return record && enlarge(record);
  },
  has: (id: number): number => GameModel.inst.MWeapon.has(id),
  getQualityDiUrl: (quality: number): string => format(PathDefine.weaponSqQuality, quality + GROUND_OFFSET),
  getQualityDiOUrl: (quality: number): string => format(PathDefine.weaponSqOQuality, quality + GROUND_OFFSET),
  getName: (id: number): string => textOf(Weapon.getCfg(id)?.name),
  getLColor: (grade: number): string => LQualityColor[grade + GROUND_OFFSET] ?? '',
  getCfg: (id: number): WeaponRow | undefined => RefDataMgr.inst.getRefDic(Ref.Weapon)?.get(id),
};

/** Pieces from which weapons are made. */
export const WPic = {
  gen(proId: number, subId: number, num: number): AssetInfo {
    const row = WPic.getCfg(subId);
    const record = genRecord({
      proId,
      subId,
      num,
      ...looksOf(row),
      iconUrl: picture(PathDefine.weaponIcon, row?.image),
      weaponId: row?.weaponId ?? 0,
      upgradeNum: row?.upgradeNum ?? 0,
    });
    return record.addAnim('weaponTx1', ItemAniLayer.BehindIcon);
  },
  getCfg: (subId: number): WeaponPieceRow | undefined =>
    RefDataMgr.inst.getRefDic(Ref.weaponPiece, 'sub_id')?.get(subId),
  campNum: (subId: number, count: number): number => wholes(count, WPic.getCfg(subId)?.upgradeNum),
};

export const BeastEquip = {
  gen(proId: number, subId: number, num: number): AssetInfo {
    const row = GameModel.inst.MBeasts.getEquipCfg(subId);
    const quality = row?.quality ?? 1;
    return genRecord({
      proId,
      subId,
      num,
      quality,
      name: textOf(row?.name),
      dec: '',
      bgUrl: getQualityBgUrl(quality),
      iconUrl: BeastEquip.getIconUrl(subId),
      kuangUrl: '',
    });
  },
  getIconUrl: (id: number): string =>
    picture(PathDefine.beastEqIcon, GameModel.inst.MBeasts.getEquipCfg(id)?.icon),
  has: (id: number): number => GameModel.inst.MBeasts.getEquipNum(id),
};
