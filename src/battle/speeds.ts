import { Ref } from '../base/Ref';
import type { DuelSettingRow } from '../base/tables';
import { RefDataMgr } from '../config/RefDataMgr';
import { PSC } from '../base/PSC';
import { formats } from '../framework/common/format';
import { Strings } from '../framework/common/Strings';
import { TextLanguage } from '../framework/common/TextLanguage';
import { background } from '../framework/ecs/background';
import { GameMgr } from '../framework/hub/GameMgr';
import { Global } from '../framework/hub/Global';
import { PathDefine } from '../framework/loader/PathDefine';
import { GameModel } from '../models/GameModel';
import {
  ChoiceSpeedUpIndex,
  LastPvpSpeedIndex,
  LastSpeedIndex,
  PvpChoiceSpeedUpIndex,
} from './engine/defs/DuelDefine';
import { BattleMode, type BattleStyle } from './engine/defs/DuelEnums';

const pve = PathDefine.duelPveImg;
const pvp = PathDefine.duelPvpImg.img;
/** The pictures of the speed button, by the index of the speed */
const PICTURES = {
  [BattleMode.pve]: [
    pve.btn_hc_x1_png,
    pve.btn_hc_x2_png,
    pve.btn_hc_x3_png,
    pve.btn_hc_x4_png,
    pve.btn_hc_x8_png,
  ],
  [BattleMode.pvp]: [
    pvp.zd_btn_speedUp_x1_png,
    pvp.zd_btn_speedUp_x2_png,
    pvp.zd_btn_speedUp_x3_png,
    pvp.zd_btn_speedUp_x4_png,
    pvp.zd_btn_speedUp_x8_png,
  ],
};
/** The names of the speeds after the first. */
const NAMES = [Strings.s30107, Strings.s30108, Strings.s30109, Strings.s30110];

export const settingOf = (battleType: BattleStyle): DuelSettingRow | undefined =>
  RefDataMgr.inst.getRefDic(Ref.DuelSetting, 'battle')?.get(battleType);

export const speedPicture = (mode: BattleMode, index: number): string =>
  (PICTURES[mode][index] ?? PICTURES[mode].at(-1)!).spriteFrame;

/** Whether the player may use a speed; if not, `showTip` tells what unlocks it. */
export function isSpeedOpen(
  battleType: BattleStyle,
  passedId: number,
  index: number,
  showTip: boolean,
): boolean {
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

/** Saves the speeds on the server, which counts them from 1. They apply at once, so touches don't wait. */
export function saveSpeeds(): void {
  const speeds = {
    pveRate: ChoiceSpeedUpIndex + 1,
    lastPveRate: LastSpeedIndex + 1,
    pvpRate: PvpChoiceSpeedUpIndex + 1,
    lastPvpRate: LastPvpSpeedIndex + 1,
  };
  void background.run(() => GameMgr.inst.sendMsgToServer(PSC.PlayerDuel, speeds));
}
