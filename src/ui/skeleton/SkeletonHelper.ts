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
  /** The `heroId` under which a `SkeletonView` shows a hero with so many stars; 0 for one that does not exist. */
  getHeroSkel(heroId: number, star: number): number {
    const hero = RefDataMgr.inst.getRefDic(Ref.Hero)?.get(heroId);
    return (isAwakened(star) ? hero?.starModel2 : hero?.starModel) ?? 0;
  }

  /** Gives nothing when the parent closed meanwhile. */
  async _updateSkeleton(
    heroId: number,
    parent: Entity,
    viewParent?: SceneNode | null,
  ): Promise<SkeletonView | null> {
    return SceneMgr.inst.activeEnv?.addEntityToParent(SkeletonView, { heroId }, parent, viewParent) ?? null;
  }
}

/** Shows on a hero's figure whether he wears a weapon. */
export function updateSkelSlot(view: SkeletonView, eid: number): void {
  view.updateHeroWeapon(GameModel.inst.MWeapon.getWeaponOpen(eid) > 0);
}
