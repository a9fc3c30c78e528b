import { type Point, Prefab } from '../../engine';
import { SceneMgr } from '../../framework/ecs/SceneMgr';
import { LoadMgr } from '../../framework/loader/LoadMgr';
import { type CommonEffect, XiaoCommonAnimEntity } from '../boardEffects';
import { EFFECTS, getToolEffectAnimName } from '../boardResources';
import type { XiaoMainEntity } from '../XiaoMainEntity';
import { XiaoPoolManager } from '../XiaoPoolManager';
import { XiaoToolMoveAnimEntity } from '../panels/XiaoToolMoveAnimEntity';
import { XWeaponAnimEntity } from '../panels/XWeaponAnimEntity';

/* Effects over the cells. The board never waits for an effect that is not loaded. */

const TOWER_END = 'UI_yl_1/UI_yl_1';

export const placeOf = ({ viewData }: XiaoMainEntity, gridId: number): Point => viewData.posMap.get(gridId)!;

const isLoaded = (name: string): boolean => Boolean(LoadMgr.inst.get(`${EFFECTS}/${name}`, Prefab));

export function showBlast(screen: XiaoMainEntity, gridId: number): void {
  if (!screen.viewData.loadResourceComplete) return;
  XiaoPoolManager.inst.addXiaoBlastEntity(placeOf(screen, gridId), screen, screen.animNode);
}

export function showDeath(screen: XiaoMainEntity, gridId: number): void {
  if (!screen.viewData.loadResourceComplete) return;
  void XiaoPoolManager.inst.addXiaoDieEntity(placeOf(screen, gridId), screen, screen.animNode);
}

export function showKick(screen: XiaoMainEntity, gridId: number): void {
  if (!screen.viewData.loadResourceComplete) return;
  void XiaoPoolManager.inst.addXiaoKickFlyEntity(placeOf(screen, gridId), screen, screen.animNode);
}

export function addCommonAnimEntity(screen: XiaoMainEntity, effect: CommonEffect): void {
  if (!screen.viewData.loadResourceComplete || !isLoaded(effect.animName)) return;
  SceneMgr.inst.activeEnv!.addEntityToParentSync(XiaoCommonAnimEntity, effect, screen, screen.animNode);
}

/** Shows the end of a piece with the brave tower's tag. */
export function showTowerEnd(screen: XiaoMainEntity, gridId: number): void {
  void showWeapon(screen, placeOf(screen, gridId), TOWER_END);
}

/** Plays a weapon's effect. Returns whether it is shown; `func` is called when it ends. */
export async function showWeapon(
  screen: XiaoMainEntity,
  pos: Point,
  animName: string,
  func?: () => void,
): Promise<boolean> {
  const param = { pos, animName, func };
  const env = SceneMgr.inst.activeEnv!;
  return (await env.addEntityToParent(XWeaponAnimEntity, param, screen, screen.animNode)) !== null;
}

/** Shows an organ's effect flying from cell to cell. `arrived` is called once, even if nothing can be shown. */
export async function _toolMoveEffectAnim(
  screen: XiaoMainEntity,
  organ: number,
  from: number,
  to: number,
  time: number,
  arrived: () => void,
): Promise<void> {
  let isDone = false;
  const func = (): void => {
    if (isDone || screen.destroyed) return;
    isDone = true;
    arrived();
  };
  const env = SceneMgr.inst.activeEnv!;
  const place = { spos: placeOf(screen, from), epos: placeOf(screen, to), time, func };
  const shown = await Promise.all(
    (getToolEffectAnimName(organ) ?? []).map((animName) =>
      env.addEntityToParent(XiaoToolMoveAnimEntity, { ...place, animName }, screen, screen.animNode),
    ),
  );
  if (!shown.some(Boolean)) func();
}
