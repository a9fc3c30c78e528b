import type { Entity } from '../framework/ecs/Entity';
import { EntityFlags } from '../framework/ecs/EntityFlags';
import { SceneMgr } from '../framework/ecs/SceneMgr';

/** What the player or the game has opened over the menu, also what still loads. */
export function windows(): Entity[] {
  const menu = SceneMgr.inst.getUniqueEntity('MainEntity');
  const screens = menu?.parent?.children ?? [];
  return screens.slice(screens.indexOf(menu!) + 1);
}

/** Whether it was asked for and is not there yet. */
export const isLoading = ({ flags }: Entity): boolean => (flags & EntityFlags.adding) !== 0;
