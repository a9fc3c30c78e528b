import { SceneMgr } from '../framework/ecs/SceneMgr';
import { GameModel } from '../models/GameModel';

/** The screens in which players prepare a fight */
const BEFORE_FIGHTS = ['ReadyWarEntity', 'EmbattleMainEntity', 'llPagodaEmbattleEntity'];

/** Whether the player is fighting or preparing a fight, and must not be interrupted by other windows */
export const isFighting = (): boolean =>
  GameModel.inst.MRole.inBattle || BEFORE_FIGHTS.some((name) => SceneMgr.inst.getUniqueEntity(name) !== null);
