import type { Entity, EntityClass } from '../../../framework/ecs/Entity';
import { SceneMgr } from '../../../framework/ecs/SceneMgr';

const PLACE = ['ST_Canvas', 'ST_Guide'] as const;

/** Opens a screen of the tutorial above all screens of the game. */
export const openGuideScreen = async <E extends Entity>(
  type: EntityClass<E>,
  param: E['param'],
): Promise<E | null> => (await SceneMgr.inst.activeEnv?.addEntityToStage(type, param, ...PLACE)) ?? null;

/** The same without waiting, for screens without a prefab. */
export const openGuideScreenNow = <E extends Entity>(type: EntityClass<E>, param: E['param']): E | null =>
  SceneMgr.inst.activeEnv?.addEntityToStageSync(type, param, ...PLACE) ?? null;

/** Whether a screen of this type is open. */
export const isGuideScreenOpen = <E extends Entity>(type: EntityClass<E>): boolean =>
  Boolean(SceneMgr.inst.activeEnv?.getEntityFromStage(type, ...PLACE));
