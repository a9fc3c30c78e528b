import type { Asset, AssetType, Color, SceneNode } from '../../engine';
import { type LoadOwner, managers } from '../managers';
import { getObjectClassNameSign } from './classSigns';
import { EcsEvent } from './EcsEvent';
import type { EnvEvents } from './EcsEventId';
import type { EntityAnimType } from './EntityAnimType';
import { EntityFlags } from './EntityFlags';
import type { EntityView } from './EntityView';
import { BEFORE_FIRST_FRAME, type WaitTask } from './WaitTasks';

export interface EntityClass<E extends Entity = Entity> {
  new (): E;
  genDefaultParam(sysId?: number): unknown;
}

/**
 * The logic of a screen, a tab, a row or a layer. It owns one node, made from its prefab, and what it loaded; all
 * of it goes when it closes.
 *
 * ```ts
 * @regClassNameSign('ShopEntity')
 * @BindSys(SysDefine.S13)
 * export class ShopEntity extends Entity<ShopUI, { shopId: number }> {
 *   override prefabPath = PathAutoGen.assets.abdesigns.ui.shop.shop_prefab;
 *   override onInit(): void {
 *     this.view.titleLb.text = nameOf(this.param.shopId);
 *   }
 * }
 * ```
 *
 * `GameMgr.inst.sendMsgToCreater(SysDefine.S13, { shopId })` opens it. Made by the environment, never by `new`.
 */
export class Entity<V extends EntityView = EntityView, P = any> implements LoadOwner {
  /** The parameter that is used when the opener passes none. */
  static genDefaultParam(_sysId?: number): unknown {
    return undefined;
  }

  readonly csSign = getObjectClassNameSign(this);
  /** Bits of `EntityFlags`. */
  flags: number = EntityFlags.normal;
  sceneName!: string;
  envName!: string;

  /** Exists from `onShowBefore` to `onDestroy`. */
  node!: SceneNode;
  /** The component on the prefab's root. */
  view!: V;
  /** If it is missing, `customNode` makes the node. */
  prefabPath?: string;

  parent?: Entity;
  /** The node above this entity's own node: the parent entity's node, unless the opener named another. */
  viewParent?: SceneNode;
  /** The child entities, in the order in which they are drawn. */
  children?: Entity[];

  /** What the opener passed. A screen that is open gets a new one when it is opened again. */
  param!: P;

  /** Allows only one instance: opening it again brings the open one to the front. */
  isUnique = true;
  /** Whether it hides everything that is drawn below it. */
  isOcclusion = true;
  /** If true, screens above this entity hide nothing that lies below them. */
  rejectOcclusion = false;
  /** The number of entities that cover this one. It is shown only at 0. */
  occlusionFactor = 0;
  /** The last value given to `setActive`. */
  activeSelf?: boolean;
  /** Whether it is shown: asked for, under a shown parent, and not covered. */
  active?: boolean;
  /** Kind of loading screen to show while this entity loads. */
  loadingEntityType?: number;

  // From the settings of its prefab and opener.
  dynamicAtlas = true;
  rejectParentDynamic?: boolean;
  dynamicAtlasSize?: number;
  maskColor?: Color;
  /** A value set in the constructor takes precedence over the prefab's. */
  animTypeOpen?: EntityAnimType;
  animTypeClose?: EntityAnimType;
  /** `bg`: a picture of what lay below is drawn as the background. */
  screenShotOption?: { bg: boolean; blur: boolean };
  /** True when that picture must be taken again. */
  screenShotDirty?: boolean;
  /** Milliseconds for which the resources stay after closing. */
  unloadDelay?: number;

  resInfoArr?: LoadOwner['resInfoArr'];
  resLoadingMap?: LoadOwner['resLoadingMap'];
  loadInterruptSign?: boolean;

  /** True as soon as its closing begins. After an `await`, check `IS_ENTITY_NULL_OR_DESTROY(this)`. */
  get destroyed(): boolean {
    return (this.flags & (EntityFlags.toDestroy | EntityFlags.destroyed)) !== 0;
  }

  /** Receives the parameter of every opening, even while the entity still loads. Override it to miss none. */
  takeParam(param: P): void {
    this.param = param;
  }

  customNode(): SceneNode | null | undefined {
    return undefined;
  }

  /** Shows or hides the entity. It stays hidden while its parent is hidden. */
  setActive(on: boolean): void {
    post(this, 'OnEntityAciveChange', [this, on]);
  }

  /** Moves the entity to this parent, on top of its children. */
  setParent(parent: Entity, viewParent?: SceneNode | null, keepWorld?: boolean): void {
    post(this, 'SetEntityParent', [this, parent, viewParent, keepWorld]);
  }

  /** For `onLoadBefore`: loads one more resource together with the prefab. */
  addResInfo(path: string, type: AssetType<Asset>): void {
    managers.LoadUser.ADD_ASSET_TO_USER(this, path, type);
  }

  /**
   * For `onLoadBefore` or `onShowBefore`: the entity is shown only when the task has
   * ended. A task given as a function starts after all others have ended.
   */
  showAfter(task: WaitTask): void {
    post(this, 'AddEntityWaitTask', [this, BEFORE_FIRST_FRAME, task]);
  }

  onLoadBefore(): void {}
  /** Called once, when the node exists but is not shown yet. */
  onShowBefore(): void {}
  /** Called once, when the node is in its place. */
  onInit(): void {}
  /** Called each time the entity is shown. */
  onEnable(): void {}
  /** Called once, after the first `onEnable`. */
  onEnter(): void {}
  /** Called after the opening tween; never if there is none. */
  onOpenAnimEnd(): void {}
  /** Called each time the entity is hidden, and before it is destroyed. */
  onDisable(): void {}
  /** Called once, before the closing tween. */
  onDestroyBefore(): void {}
  /** Called at the end, while the node still exists. */
  onDestroy(): void {}
  /** Called last, without a node. The only hook that also ends an opening that failed or was given up. */
  onGone(): void {}

  /** Closes the children, then the entity itself, each with its tween. */
  dispose(): void {
    post(this, 'DisposeEntity', [this]);
  }

  /** Closes the entity without tweens. Everything is closed when this returns. */
  disposeImmediately(): void {
    post(this, 'DisposeImmediatelyEntity', [this]);
  }
}

/** Entities ask their environment for every change through events. */
function post<K extends keyof EnvEvents>(entity: Entity, name: K, args: EnvEvents[K]): void {
  EcsEvent.inst.emitEnv(entity.sceneName, entity.envName, name, args);
}
