import type { SystemOpenRow } from '../base/tables';
import { PiecemealCfgMgr } from '../config/PiecemealCfgMgr';
import { formats } from '../framework/common/format';
import { Strings } from '../framework/common/Strings';
import { TextLanguage } from '../framework/common/TextLanguage';
import { Global } from '../framework/hub/Global';
import { GameModel } from '../models/GameModel';

/** Whether the player has got as far as a system asks. */
export class SystemOpen {
  static checkSysOpen(sysId: number, showTip = false, _baseOnly = false): boolean {
    // Screens and tabs have negative ids; they are always open.
    const row = sysId < 0 ? undefined : PiecemealCfgMgr.inst.getSysRawData(sysId);
    const lack = row && whatLacks(row);
    if (lack && showTip) Global.showTip(lack);
    return !lack;
  }
}

function whatLacks({ system_name, Role_level, pass }: SystemOpenRow): string | undefined {
  const { MRole, MMLine } = GameModel.inst;
  const say = (id: number, what: unknown): string =>
    formats(TextLanguage.getText(id), what, TextLanguage.getText(system_name));
  if (Role_level > MRole.level) return say(Strings.s30202, Role_level);
  return pass > MMLine.getLowPassedId() ? say(Strings.s30203, MMLine.getPassIdTitle(pass)) : undefined;
}
