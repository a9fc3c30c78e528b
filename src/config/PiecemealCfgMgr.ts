import { TextLanguage } from '../framework/common/TextLanguage';
import { Singleton } from '../framework/ecs/Singleton';
import type { ConfigEnum } from '../base/ConfigEnum';
import { Ref } from '../base/Ref';
import type { ConfigParms, ConfigRow, PassId, SystemOpenRow } from '../base/tables';
import { RefDataMgr } from './RefDataMgr';

/** Quick access to the two tables that are used everywhere: the systems of the game, and its parameters. */
export class PiecemealCfgMgr extends Singleton<PiecemealCfgMgr>() {
  sysOpenCfgMap: Map<number, SystemOpenRow> | null = null;
  sysOpenCfgList: SystemOpenRow[] | null = null;
  configCfg: Map<number, ConfigRow> | null = null;

  /** Call this after every load of the tables. */
  init(): void {
    const store = RefDataMgr.inst;
    this.sysOpenCfgMap = store.getRefDic(Ref.SystemOpen, 'system') ?? null;
    this.sysOpenCfgList = store.getRefData(Ref.SystemOpen) ?? null;
    this.configCfg = store.getRefDic(Ref.Config, 'config_id') ?? null;
  }

  getSysRawData(sysId: number): SystemOpenRow | undefined {
    return this.sysOpenCfgMap?.get(sysId);
  }

  getSysName(sysId: number): string {
    const row = this.getSysRawData(sysId);
    return row ? TextLanguage.getText(row.system_name) : 'undefined';
  }

  /** The systems that are still closed after this campaign pass, the next one to open first. */
  getNextOpenSyssByZz(passId: PassId): SystemOpenRow[] {
    const closed = this.sysOpenCfgList?.filter(({ pass }) => pass > passId) ?? [];
    return closed.sort((a, b) => a.pass - b.pass);
  }

  /** The value of a parameter, or null. */
  getConfigDataByEnum<Id extends ConfigEnum>(id: Id): Parm<Id> | null {
    return (this.configCfg?.get(id)?.parm as Parm<Id> | undefined) ?? null;
  }

  getCostInfoByEnum<Id extends ConfigEnum>(id: Id): Parm<Id> | null {
    return this.getConfigDataByEnum(id);
  }
}

type Parm<Id extends ConfigEnum> = Id extends keyof ConfigParms ? ConfigParms[Id] : unknown;
