import { isAwakened } from '../../features/heroes/rules/isAwakened';
import type { SceneNode } from '../../engine';
import type { Entity } from '../../framework/ecs/Entity';
import { SceneMgr } from '../../framework/ecs/SceneMgr';
import { Singleton } from '../../framework/ecs/Singleton';
import { RefDataMgr } from '../../config/RefDataMgr';
import { Ref } from '../../base/Ref';
import { GameModel } from '../../models/GameModel';
import { SkeletonView } from './SkeletonView';

export class SkeletonHelper extends Singleton<SkeletonHelper>() {
  /** The id with which `SkeletonView` shows a hero of this star count; 0 if there is no such hero. */
  getHeroSkel(heroId: number, star: number): number {
    const hero = RefDataMgr.inst.getRefDic(Ref.Hero)?.get(heroId);
    return (isAwakened(star) ? hero?.starModel2 : hero?.starModel) ?? 0;
  }

  /** Adds a hero's figure to a screen. Returns null if the screen closed meanwhile. */
  async _updateSkeleton(
    heroId: number,
    parent: Entity,
    viewParent?: SceneNode | null,
  ): Promise<SkeletonView | null> {
    return SceneMgr.inst.activeEnv?.addEntityToParent(SkeletonView, { heroId }, parent, viewParent) ?? null;
  }
}

/** Shows on a hero's figure whether the hero wears a weapon. */
export function updateSkelSlot(view: SkeletonView, eid: number): void {
  view.updateHeroWeapon(GameModel.inst.MWeapon.getWeaponOpen(eid) > 0);
}
