import type { Entity } from '../framework/ecs/Entity';
import { EntityFlags } from '../framework/ecs/EntityFlags';
import { SceneMgr } from '../framework/ecs/SceneMgr';

/** All windows above the menu, including those that are still loading, and the menu's pages while they load */
export function windows(): Entity[] {
  const menu = SceneMgr.inst.getUniqueEntity('MainEntity');
  const screens = menu?.parent?.children ?? [];
  const pages = menu?.children ?? [];
  return [...pages.filter(isLoading), ...screens.slice(screens.indexOf(menu!) + 1)];
}

/** Whether a window has been requested but is not shown yet */
export const isLoading = ({ flags }: Entity): boolean => (flags & EntityFlags.adding) !== 0;
