import type { SystemOpenRow } from '../base/tables';
import { PiecemealCfgMgr } from '../config/PiecemealCfgMgr';
import { Strings } from '../framework/common/Strings';
import { TextLanguage } from '../framework/common/TextLanguage';
import { Global } from '../framework/hub/Global';
import { Switch } from '../launcher/Switch';
import { GameModel } from '../models/GameModel';
import { isLocked, lackOf, Lock, opensEarly, RELATED } from './rules/openSystems';
import { systemChecks } from './systemChecks';

/** Systems that close when purchases for money are switched off */
const RECHARGE = new Set([
  34, 36, 37, 39, 40, 42, 43, 44, 45, 53, 54, 55, 72, 88, 91, 95, 96, 105, 107, 109, 111,
]);
/** Systems that close when the exchange of codes is switched off */
const EXCHANGE_CODE = new Set([19, 41, 58, 60, 61, 62, 64, 71, 74, 80, 82, 84, 89, 100]);

/** Whether the player may use a system, and if not, what is missing */
export class SystemOpen {
  /** Systems that can replace one that the player has not reached yet */
  static readonly relationSystems = RELATED;

  /** With `baseOnly`, only checks the player's progress and the switches, not the system's own model. */
  static checkSysOpen(sysId: number, showTip = false, baseOnly = false): boolean {
    if (!SystemOpen._checkSysOpen(sysId, showTip)) return false;
    if (baseOnly || (systemChecks.get(Number(sysId))?.() ?? true)) return true;
    if (showTip) Global.showTipId(Strings.s3020024);
    return false;
  }

  /** A text about what the player lacks for a system; empty if nothing */
  static getStr(sysId: number, withName = true): string {
    const row = rowOf(sysId);
    if (!row) return '';
    const vipNeed = SystemOpen.filterVIP(sysId);
    const lack = SystemOpen.calcCondition(row, vipNeed);
    if (!isLocked(lack) || SystemOpen.relationSys(sysId)) return '';
    const { system_name, Role_level, pass } = row;
    // If the campaign has no such pass, the system is not available yet.
    if ((lack & Lock.pass) !== 0 && !GameModel.inst.MMLine.getMissionInfoById(pass))
      return TextLanguage.getText(Strings.s3020024);
    return SystemOpen.getShowTipStr(lack, withName ? system_name : 0, Role_level, pass, vipNeed);
  }

  static _checkSysOpen(sysId: number, showTip: boolean): boolean {
    const id = Number(sysId);
    const row = rowOf(id);
    const lack = row ? SystemOpen.calcCondition(row, SystemOpen.filterVIP(id)) : 0;
    if (isLocked(lack)) {
      if (SystemOpen.relationSys(id)) return true;
      if (showTip) Global.showTip(SystemOpen.getStr(id));
      return false;
    }
    if (RECHARGE.has(id)) return Switch.isReCharge;
    return !EXCHANGE_CODE.has(id) || Switch.exchangeCodeSw;
  }

  /** The VIP level that opens a system early; 0 if there is none */
  static filterVIP(sysId: number): number {
    return opensEarly(sysId) ? GameModel.inst.MOrient.openByVipLv() : 0;
  }

  static calcCondition(row: SystemOpenRow, vipNeed: number): number {
    const { MRole, MMLine } = GameModel.inst;
    return lackOf(row, vipNeed, { level: MRole.level, pass: MMLine.getLowPassedId(), vip: MRole.vip });
  }

  static getShowTipStr(lack: number, nameId: number, level: number, pass: number, vipNeed: number): string {
    const name = TextLanguage.getText(nameId);
    const sellsVip = (lack & Lock.vip) !== 0 && Switch.isReCharge;
    const [plain, withVip, need] =
      (lack & Lock.lv) !== 0
        ? [Strings.s30202, Strings.s30215, level]
        : [Strings.s30203, Strings.s30214, GameModel.inst.MMLine.getPassIdTitle(pass)];
    return sellsVip
      ? TextLanguage.getText(withVip, need, vipNeed, name)
      : TextLanguage.getText(plain, need, name);
  }

  static relationSys(sysId: number): boolean {
    return (SystemOpen.relationSystems.get(sysId) ?? []).some((id) => SystemOpen.checkSysOpen(id));
  }
}

/** Screens and tabs have negative ids, and no row in the table. */
const rowOf = (sysId: number): SystemOpenRow | undefined =>
  sysId < 0 ? undefined : PiecemealCfgMgr.inst.getSysRawData(sysId);
