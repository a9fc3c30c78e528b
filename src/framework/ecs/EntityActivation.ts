import { isValid } from '../../engine';
import { TweenAnim } from '../common/TweenHelper';
import type { Entity } from './Entity';
import { EntityFlags } from './EntityFlags';
import type { EntityHooks } from './EntityHooks';
import { WALK_ENTITY } from './entityWalks';
import { IS_ENTITY_NULL_OR_DESTROY } from './isGone';

/** Decides when an entity is shown: when `activeSelf` is set, its parents are shown and nothing covers it. */
export class EntityActivation {
  constructor(private readonly hooks: EntityHooks) {}

  /** Called for the entity's own `setActive`. */
  change(entity: Entity, on: boolean): void {
    const before = entity.active;
    if (on === before && on === entity.activeSelf) return;
    entity.activeSelf = on;
    this.follow(entity, on);
    if (on === before) return;
    WALK_ENTITY(entity, (below) => below === entity || this.follow(below, below.parent?.active));
  }

  /** Shows or hides the entity because of its parents or of what covers it. Returns false when nothing changed. */
  follow(entity: Entity, on: boolean | undefined): boolean {
    if (on === undefined || (entity.flags & EntityFlags.adding) !== 0) return false;
    if (on ? !this.shows(entity) : !this.hides(entity)) return false;
    entity.active = on;
    if (on && (entity.flags & EntityFlags.callInit) === 0) this.begin(entity);
    this.enableOrDisable(entity);
    return true;
  }

  followWithChildren(entity: Entity, on: boolean): void {
    WALK_ENTITY(entity, (each) => this.follow(each, on));
  }

  /** Runs the hooks that fit the state of an entity after its init. Each hook may close or hide the entity. */
  enableOrDisable(entity: Entity): void {
    if ((entity.flags & EntityFlags.callInit) === 0) return;
    if (!entity.active) return this.hooks.disable(entity);
    if (isShown(entity)) this.hooks.enable(entity);
    if (!isShown(entity) || (entity.flags & EntityFlags.callEnter) !== 0) return;
    this.hooks.enter(entity);
    void TweenAnim.demoPlayTweenAnim(entity);
  }

  private shows(entity: Entity): boolean {
    if (entity.destroyed || !entity.activeSelf || entity.occlusionFactor > 0) return false;
    const { parent } = entity;
    if (!IS_ENTITY_NULL_OR_DESTROY(parent) && !parent.active) return false;
    if (entity.active && hasEntered(entity)) return false;
    return isInPlace(entity);
  }

  /** Whether the entity can be hidden. Before its init, the opening itself checks later whether to show it. */
  private hides(entity: Entity): boolean {
    return entity.active !== false && (entity.flags & EntityFlags.callInit) !== 0;
  }

  private begin(entity: Entity): void {
    entity.screenShotDirty = true;
    if ((entity.flags & EntityFlags.callShowBefore) === 0) this.hooks.showBefore(entity);
    entity.active = this.shows(entity);
    if (!entity.active) return;
    if (isValid(entity.node)) entity.node.active = true;
    this.hooks.init(entity);
  }
}

const isShown = (entity: Entity): boolean => !entity.destroyed && entity.active === true;

function hasEntered({ flags }: Entity): boolean {
  const both = EntityFlags.callInit | EntityFlags.callEnter;
  return (flags & both) === both;
}

/** Before the first showing, the node has no parent. The opening shows the entity when the node is in its place. */
function isInPlace({ node }: Entity): boolean {
  return !isValid(node) || node.parent !== null;
}
