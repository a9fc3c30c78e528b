import type { SceneNode } from '../engine';
import type { Entity, EntityClass } from '../framework/ecs/Entity';
import { SceneMgr } from '../framework/ecs/SceneMgr';
import { Singleton } from '../framework/ecs/Singleton';
import {
  type EffectPlace,
  type MergeEffect,
  XiaoBlastEntity,
  XiaoDieEntity,
  XiaoKickFlyEntity,
  XiaoMergeAnimEntity,
} from './boardEffects';
import { type FlyHeroData, XiaoFlyHeroEntity } from './XiaoFlyHeroEntity';
import { XiaoHeroBgEntity } from './XiaoHeroBgEntity';
import { type HeroViewData, XiaoHeroEntity } from './XiaoHeroEntity';
import { XiaoHeroFrontEntity } from './XiaoHeroFrontEntity';
import { type HeroImageData, XiaoHeroImageEntity } from './XiaoHeroImageEntity';
import { XiaoUpLvTipsEntity } from './XiaoUpLvTipsEntity';

type Parent = SceneNode | null | undefined;
type Maybe<E> = E | null | undefined;
interface Fillable<P> extends Entity {
  initData(data: P): void;
}

/**
 * Pools of the entities that the board needs again and again, so that none is built while
 * it plays. A returned entity is reused with new data, under any parent.
 */
export class XiaoPoolManager extends Singleton<XiaoPoolManager>() {
  readonly xHeroPool: XiaoHeroEntity[] = [];
  readonly xHeroImagePool: XiaoHeroImageEntity[] = [];
  readonly xHeroBgPool: XiaoHeroBgEntity[] = [];
  readonly xHeroFrontPool: XiaoHeroFrontEntity[] = [];
  readonly xFlyHeroPool: XiaoFlyHeroEntity[] = [];
  readonly xBlastPool: XiaoBlastEntity[] = [];
  readonly xDieAnimPool: XiaoDieEntity[] = [];
  readonly xKickFlyPool: XiaoKickFlyEntity[] = [];
  readonly xUpLvTipsPool: XiaoUpLvTipsEntity[] = [];
  /** One pool for each prefab path. */
  readonly xMergeAnimPool = new Map<string, XiaoMergeAnimEntity[]>();
  private _clearing = false;

  /** Called when a board starts: from now on, returned entities are kept. */
  start(): void {
    this._clearing = false;
  }

  /** Destroys all pooled entities, and from now on also returned ones, until the next `start`. */
  clear(): void {
    this._clearing = true;
    const { xHeroImagePool, xFlyHeroPool, xHeroPool, xBlastPool, xHeroBgPool, xHeroFrontPool } = this;
    const { xUpLvTipsPool, xDieAnimPool, xKickFlyPool, xMergeAnimPool } = this;
    const pools: Entity[][] = [
      xHeroImagePool,
      xFlyHeroPool,
      xHeroPool,
      xBlastPool,
      xHeroBgPool,
      xHeroFrontPool,
      xUpLvTipsPool,
      xDieAnimPool,
      xKickFlyPool,
      ...xMergeAnimPool.values(),
    ];
    for (const pool of pools) for (const entity of pool.splice(0)) end(entity);
    xMergeAnimPool.clear();
  }

  // ---------------------------------------------------------------- pieces

  addXiaoHeroEntity(data: HeroViewData | null, owner: Entity, parent?: Parent): XiaoHeroEntity {
    return refill(this.xHeroPool, data, owner, parent) ?? make(XiaoHeroEntity, data, owner, parent);
  }

  removeXiaoHeroEntity(entity: Maybe<XiaoHeroEntity>): void {
    this.keep(this.xHeroPool, entity);
  }

  addXiaoHeroImageEntity(data: HeroImageData, owner: Entity, parent?: Parent): XiaoHeroImageEntity {
    return refill(this.xHeroImagePool, data, owner, parent) ?? make(XiaoHeroImageEntity, data, owner, parent);
  }

  removeXiaoHeroImageEntity(entity: Maybe<XiaoHeroImageEntity>): void {
    this.keep(this.xHeroImagePool, entity);
  }

  addXiaoHeroBgEntity(data: null | undefined, owner: Entity, parent?: Parent): XiaoHeroBgEntity {
    return take(this.xHeroBgPool, owner, parent) ?? make(XiaoHeroBgEntity, data, owner, parent);
  }

  removeXiaoHeroBgEntity(entity: Maybe<XiaoHeroBgEntity>): void {
    this.keep(this.xHeroBgPool, entity);
  }

  addXiaoHeroFrontEntity(data: null | undefined, owner: Entity, parent?: Parent): XiaoHeroFrontEntity {
    return take(this.xHeroFrontPool, owner, parent) ?? make(XiaoHeroFrontEntity, data, owner, parent);
  }

  removeXiaoHeroFrontEntity(entity: Maybe<XiaoHeroFrontEntity>): void {
    this.keep(this.xHeroFrontPool, entity);
  }

  // ---------------------------------------------------------------- effects

  addFlyHeroEntity(data: FlyHeroData, owner: Entity, parent?: Parent): XiaoFlyHeroEntity {
    return refill(this.xFlyHeroPool, data, owner, parent) ?? make(XiaoFlyHeroEntity, data, owner, parent);
  }

  removeFlyHeroEntity(entity: Maybe<XiaoFlyHeroEntity>): void {
    this.keep(this.xFlyHeroPool, entity);
  }

  addXiaoBlastEntity(place: EffectPlace, owner: Entity, parent?: Parent): XiaoBlastEntity {
    return refill(this.xBlastPool, place, owner, parent) ?? make(XiaoBlastEntity, place, owner, parent);
  }

  removeXiaoBlastEntity(entity: Maybe<XiaoBlastEntity>): void {
    this.keep(this.xBlastPool, entity);
  }

  async addXiaoDieEntity(place: EffectPlace, owner: Entity, parent?: Parent): Promise<XiaoDieEntity | null> {
    return refill(this.xDieAnimPool, place, owner, parent) ?? load(XiaoDieEntity, place, owner, parent);
  }

  removeXiaoDieEntity(entity: Maybe<XiaoDieEntity>): void {
    this.keep(this.xDieAnimPool, entity);
  }

  async addXiaoKickFlyEntity(
    place: EffectPlace,
    owner: Entity,
    parent?: Parent,
  ): Promise<XiaoKickFlyEntity | null> {
    return refill(this.xKickFlyPool, place, owner, parent) ?? load(XiaoKickFlyEntity, place, owner, parent);
  }

  removeXiaoKickFlyEntity(entity: Maybe<XiaoKickFlyEntity>): void {
    this.keep(this.xKickFlyPool, entity);
  }

  /** Shows at the parent's middle how many levels a piece has gained. */
  async addXiaoUpLvTipsEntity(
    levels: number,
    owner: Entity,
    parent?: Parent,
  ): Promise<XiaoUpLvTipsEntity | null> {
    return (
      refill(this.xUpLvTipsPool, levels, owner, parent) ?? load(XiaoUpLvTipsEntity, levels, owner, parent)
    );
  }

  removeXiaoUpLvTipsEntity(entity: Maybe<XiaoUpLvTipsEntity>): void {
    this.keep(this.xUpLvTipsPool, entity);
  }

  addXiaoMergeAnimEntity(data: MergeEffect, owner: Entity, parent?: Parent): XiaoMergeAnimEntity {
    const pool = this.xMergeAnimPool.get(data.path) ?? [];
    return refill(pool, data, owner, parent) ?? make(XiaoMergeAnimEntity, data, owner, parent);
  }

  removeXiaoMergeAnimEntity(entity: Maybe<XiaoMergeAnimEntity>): void {
    if (!entity) return;
    const path = entity.prefabPath!;
    if (!this.xMergeAnimPool.has(path)) this.xMergeAnimPool.set(path, []);
    this.keep(this.xMergeAnimPool.get(path)!, entity);
  }

  private keep<E extends Entity>(pool: E[], entity: Maybe<E>): void {
    if (!entity || entity.destroyed || pool.includes(entity)) return;
    if (this._clearing) return end(entity);
    entity.node.detach();
    leaveParent(entity);
    pool.push(entity);
  }
}

function refill<E extends Fillable<P>, P>(pool: E[], data: P, owner: Entity, parent: Parent): E | null {
  const entity = take(pool, owner, parent);
  entity?.initData(data);
  return entity;
}

/** Takes the entity that has been in the pool longest and puts it under its new owner. */
function take<E extends Entity>(pool: E[], owner: Entity, parent: Parent): E | null {
  const entity = pool.shift();
  if (!entity) return null;
  const place = parent ?? owner.node;
  place.addChild(entity.node);
  leaveParent(entity);
  entity.parent = owner;
  entity.viewParent = place;
  (owner.children ??= []).push(entity);
  // The entity may have been returned while a covered board was inactive.
  if (entity.active === false && owner.active) entity.setActive(true);
  return entity;
}

function leaveParent(entity: Entity): void {
  const siblings = entity.parent?.children;
  const at = siblings?.indexOf(entity) ?? -1;
  if (at >= 0) siblings!.splice(at, 1);
  entity.parent = undefined;
  entity.viewParent = undefined;
}

function end(entity: Entity): void {
  if (!entity.destroyed) entity.disposeImmediately();
}

/** Creates an entity at once, because the host has already loaded its prefab. */
const make = <E extends Entity>(type: EntityClass<E>, data: E['param'], owner: Entity, parent: Parent): E =>
  SceneMgr.inst.activeEnv!.addEntityToParentSync(type, data, owner, parent)!;

const load = <E extends Entity>(
  type: EntityClass<E>,
  data: E['param'],
  owner: Entity,
  parent: Parent,
): Promise<E | null> => SceneMgr.inst.activeEnv!.addEntityToParent(type, data, owner, parent);
