import type { DuelView } from '../DuelView';
import type { DuelViewParam } from '../DuelViewParam';
import { BattleMode, BattleStyle, isPvpByType } from '../engine/defs/DuelEnums';
import type { IBaseDuelModel } from '../IBaseDuelModel';
import { DuelSimulatorModel } from '../simulator/DuelSimulatorModel';
import { DuelDefaultModel } from './DuelDefaultModel';
import { DuelPlayCcModel } from './DuelPlayCcModel';
import { DuelPVPModel } from './DuelPVPModel';

/** Creates the model for the type of the battle that the screen shows. */
export function initTypeModel(screen: DuelView, param: DuelViewParam): IBaseDuelModel {
  const { battleType } = screen;
  const isReplay = battleType === BattleStyle.arenaMerge && param.replay;
  if (battleType === BattleStyle.simulator) return new DuelSimulatorModel(screen, param);
  if (battleType === BattleStyle.witBattle || isReplay) return new DuelPlayCcModel(screen, param);
  if (isPvpByType(battleType) === BattleMode.pve) return new DuelDefaultModel(screen, param);
  return new DuelPVPModel(screen, param);
}
