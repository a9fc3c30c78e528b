import { isValid, packing, type Renderable, type SceneNode, type SpriteFrame } from '../../engine';
import type { Entity } from '../../framework/ecs/Entity';
import { EntitySetting } from '../../framework/ecs/EntitySetting';
import { IS_ENTITY_NULL_OR_DESTROY } from '../../framework/ecs/isGone';
import { System } from '../../framework/ecs/System';
import { regSystem } from '../../framework/ecs/systemClasses';
import { DynamicAtlasPage } from './DynamicAtlasPage';

/** A property of nodes: the entity whose pages their pictures use. */
const OWNER = '__dynamic_atlas_sign__';
const MOST_STEPS = 50;
const { dynamicTexSizeCfg, default_dynamic_tex_size } = EntitySetting;

/** Copies the small pictures of a screen to common textures ("pages"), so that they are drawn with one call. */
@regSystem('DynamicAtlasSystem')
export class DynamicAtlasSystem extends System {
  /** Users and pages by the owner's class sign: all entities of a class share their pages. */
  private readonly references = new Map<string, number>();
  private readonly pages = new Map<string, DynamicAtlasPage[]>();
  /** For each entity, the entity whose pages it uses. */
  private readonly owners = new Map<Entity, Entity>();
  /** The original functions of `packing`. */
  private readonly before = { ...packing };

  override onInit(): void {
    super.onInit();
    packing.pack = (picture, frame) => {
      this.pack(picture, frame);
      this.before.pack(picture, frame);
    };
    packing.forget = (frame) => {
      this.forget(frame);
      this.before.forget(frame);
    };
  }

  override onDestroy(): void {
    super.onDestroy();
    Object.assign(packing, this.before);
    for (const sign of [...this.pages.keys()]) this.freePages(sign);
  }

  override showBeforeFilter(): boolean {
    return true;
  }

  filter(): boolean {
    return true;
  }

  override onEntityShowBefore(entity: Entity): void {
    const { node } = entity;
    if (!isValid(node)) return;
    const owner = ownerFor(entity);
    node[OWNER] = owner;
    this.owners.set(entity, owner);
    this.references.set(owner.csSign, (this.references.get(owner.csSign) ?? 0) + 1);
    // The nodes of other entities are marked when they are added below the owner's.
    if (owner === entity) this.markBelow(node);
  }

  /** Also called for a screen that closes before its init; the other hooks are not. */
  override destroyEntity(entity: Entity): void {
    super.destroyEntity(entity);
    if (isValid(entity.node)) this.stopListening(entity.node);
    const owner = this.owners.get(entity);
    if (owner === undefined) return;
    this.owners.delete(entity);
    this.release(owner.csSign);
  }

  private release(sign: string): void {
    const left = (this.references.get(sign) ?? 0) - 1;
    if (left > 0) {
      this.references.set(sign, left);
      return;
    }
    this.references.delete(sign);
    this.freePages(sign);
  }

  private freePages(sign: string): void {
    for (const page of (this.pages.get(sign) ?? []).reverse()) page.destroy();
    this.pages.delete(sign);
  }

  /** Sets the owner of a node and of all below it. Skips a screen inside another that has its own pages. */
  private markBelow(node: SceneNode): void {
    const above = ownerAbove(node);
    const owner = (node[OWNER] as Entity | undefined) ?? above;
    if (!packs(owner) || (packs(above) && above !== owner)) return;
    walk(node, (each) => {
      each[OWNER] = owner;
      each.on('child-added', this.markBelow, this);
      each.on('child-removed', this.stopListening, this);
    });
  }

  private stopListening(node: SceneNode): void {
    walk(node, (each) => each.offReceiver(this));
  }

  private pack({ node }: Renderable, frame: SpriteFrame): void {
    const owner = node[OWNER] as Entity | undefined;
    const { source } = frame;
    if (!packs(owner) || !frame.packable || frame.texture !== source) return;
    const side = owner.dynamicAtlasSize ?? dynamicTexSizeCfg[default_dynamic_tex_size];
    if (!(source.width > 0 && source.height > 0) || !DynamicAtlasPage.fits(source, side)) return;
    const pages = this.pages.get(owner.csSign) ?? [];
    this.pages.set(owner.csSign, pages);
    const place = pages.at(-1)?.insertSpriteFrame(frame) ?? addPage(pages, side).insertSpriteFrame(frame);
    if (place !== null) frame.moveTo(place.texture, place.x, place.y);
  }

  private forget(frame: SpriteFrame): void {
    for (const [sign, pages] of this.pages) {
      for (const page of [...pages].reverse()) {
        page.fastRemoveSpriteFrame(frame);
        page.deleteInnerTexture(frame.source);
        if (page.isEmpty()) page.destroy();
      }
      this.pages.set(
        sign,
        pages.filter((page) => !page.isEmpty()),
      );
    }
  }
}

/** Whether the entity's pictures may be copied to pages. */
const packs = (entity: Entity | null | undefined): entity is Entity =>
  !IS_ENTITY_NULL_OR_DESTROY(entity) && entity.dynamicAtlas;

/** The outermost screen around the entity that shares its pages with it. */
function ownerFor(entity: Entity): Entity {
  if (!packs(entity.parent) || entity.rejectParentDynamic) return entity;
  let owner = entity.parent;
  for (let i = 0; i < MOST_STEPS && !owner.rejectParentDynamic && packs(owner.parent); i++)
    owner = owner.parent;
  return owner;
}

function ownerAbove(node: SceneNode): Entity | undefined {
  for (let above = node.parent; above !== null; above = above.parent) {
    const owner = above[OWNER] as Entity | undefined;
    if (!IS_ENTITY_NULL_OR_DESTROY(owner)) return owner;
  }
  return undefined;
}

function walk(node: SceneNode, visit: (node: SceneNode) => void): void {
  visit(node);
  for (const child of node.children) walk(child, visit);
}

function addPage(pages: DynamicAtlasPage[], side: number): DynamicAtlasPage {
  const page = new DynamicAtlasPage(side);
  pages.push(page);
  return page;
}
