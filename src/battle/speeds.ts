import { Ref } from '../base/Ref';
import type { DuelSettingRow } from '../base/tables';
import { RefDataMgr } from '../config/RefDataMgr';
import { PSC } from '../base/PSC';
import { formats } from '../framework/common/format';
import { Strings } from '../framework/common/Strings';
import { TextLanguage } from '../framework/common/TextLanguage';
import { GameMgr } from '../framework/hub/GameMgr';
import { Global } from '../framework/hub/Global';
import { GameModel } from '../models/GameModel';
import {
  ChoiceSpeedUpIndex,
  LastPvpSpeedIndex,
  LastSpeedIndex,
  PvpChoiceSpeedUpIndex,
} from './engine/defs/DuelDefine';

/** What the buttons say, by the index of the speed. */
export const SPEED_LABELS = [1, 2, 3, 4, 8];
/** The names of the speeds after the first. */
const NAMES = [Strings.s30107, Strings.s30108, Strings.s30109, Strings.s30110];

export const settingOf = (battleType: number): DuelSettingRow | undefined =>
  RefDataMgr.inst.getRefDic(Ref.DuelSetting, 'battle')?.get(battleType);

/** Whether the player may fight at a speed; if not, says what opens it. */
export function isSpeedOpen(battleType: number, passedId: number, index: number, showTip: boolean): boolean {
  const row = settingOf(battleType);
  if (!row) return index === 0;
  const [passId = Infinity, vip = Infinity] = [row.speedup_pass[index], row.speedup_vip[index]];
  const { MMLine, MRole } = GameModel.inst;
  if (passedId >= passId || MRole.vip >= vip) return true;
  if (showTip) {
    const name = TextLanguage.getText(NAMES[index - 1] ?? 0);
    const text = TextLanguage.getText(Strings.s30201);
    Global.showTip(formats(text, MMLine.getPassIdTitle(passId), vip, name));
  }
  return false;
}

/** Has the server keep the speeds, which it counts from 1. */
export function saveSpeeds(): void {
  void GameMgr.inst.sendMsgToServer(PSC.PlayerDuel, {
    pveRate: ChoiceSpeedUpIndex + 1,
    lastPveRate: LastSpeedIndex + 1,
    pvpRate: PvpChoiceSpeedUpIndex + 1,
    lastPvpRate: LastPvpSpeedIndex + 1,
  });
}
