import { ConfigEnum } from '../../base/ConfigEnum';
import { SysDefine } from '../../base/SysDefine';
import { BattleStyle } from '../../battle/engine/defs/DuelEnums';
import { PiecemealCfgMgr } from '../../config/PiecemealCfgMgr';
import { GameModel } from '../../models/GameModel';
import { SystemOpen } from '../../navigation/SystemOpen';

/** Which widgets are shown around a board. */
export interface BoardWidgets {
  topBtnsNode: boolean;
  arenaMergeTitleNode: boolean;
  heroInfoNode: boolean;
  weaponInfoNode: boolean;
  ruinExplorersNode: boolean;
  battleInfoNode: boolean;
  /** The button that lists what is special about the level. */
  shaPanTx: boolean;
  adBtn: boolean;
  showJumpDuel: boolean;
  showBraveTowerNode: boolean;
  showResetBtn: boolean;
  showExitBtn: boolean;
}

/** Passes whose boards the player cannot leave. */
const FIRST_PASSES = [101, 102];

export function widgetsOf(duelType: BattleStyle, customData: any): BoardWidgets {
  const { MMLine, MRole } = GameModel.inst;
  const usual: BoardWidgets = {
    topBtnsNode: true,
    arenaMergeTitleNode: false,
    heroInfoNode: SystemOpen.checkSysOpen(SysDefine.S79),
    weaponInfoNode: MMLine.isOpenXiaoWeapon(duelType),
    ruinExplorersNode: false,
    battleInfoNode: true,
    shaPanTx: false,
    adBtn: MRole.getShowXiaoAD(duelType, customData),
    showJumpDuel: false,
    showBraveTowerNode: false,
    showResetBtn: true,
    showExitBtn: true,
  };
  switch (duelType) {
    case BattleStyle.witBattle:
      return { ...usual, topBtnsNode: false, heroInfoNode: true, battleInfoNode: false, shaPanTx: true };
    case BattleStyle.ruinExplorers:
      return {
        ...usual,
        topBtnsNode: false,
        heroInfoNode: false,
        battleInfoNode: false,
        ruinExplorersNode: true,
        adBtn: false,
      };
    case BattleStyle.arenaMerge:
      return { ...usual, topBtnsNode: false, arenaMergeTitleNode: true, adBtn: false };
    case BattleStyle.defalut:
    case BattleStyle.abyss: {
      const canLeave = duelType === BattleStyle.abyss || !FIRST_PASSES.includes(customData);
      const from = Number(PiecemealCfgMgr.inst.getConfigDataByEnum(ConfigEnum.quickPlayDuel) ?? Infinity);
      return {
        ...usual,
        heroInfoNode: false,
        showJumpDuel: MMLine.getLowPassedId() >= from,
        showResetBtn: canLeave,
        showExitBtn: canLeave,
      };
    }
    case BattleStyle.braveTower:
      return { ...usual, heroInfoNode: false, showBraveTowerNode: true, showResetBtn: false };
    default:
      return usual;
  }
}
