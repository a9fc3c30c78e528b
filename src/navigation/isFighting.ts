import { SceneMgr } from '../framework/ecs/SceneMgr';
import { GameModel } from '../models/GameModel';

/** Where players get ready. */
const BEFORE_FIGHTS = ['ReadyWarEntity', 'EmbattleMainEntity', 'llPagodaEmbattleEntity'];

/** Whether the player fights or gets ready to: nothing that he has not asked for may come between. */
export const isFighting = (): boolean =>
  GameModel.inst.MRole.inBattle || BEFORE_FIGHTS.some((name) => SceneMgr.inst.getUniqueEntity(name) !== null);
