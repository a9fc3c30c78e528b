import type { Asset, AssetType, Color, SceneNode } from '../../engine';
import { type LoadOwner, managers } from '../managers';
import { getObjectClassNameSign } from './classSigns';
import { EcsEvent } from './EcsEvent';
import type { EnvEvents } from './EcsEventId';
import type { EntityAnimType } from './EntityAnimType';
import { EntityFlags } from './EntityFlags';
import type { EntityView } from './EntityView';
import type { WaitTask } from './WaitTasks';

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
  /** The parameter of an opening that gives none. */
  static genDefaultParam(_sysId?: number): unknown {
    return undefined;
  }

  readonly csSign = getObjectClassNameSign(this);
  /** Bits of `EntityFlags`. */
  flags: number = EntityFlags.normal;
  sceneName!: string;
  envName!: string;

  /** There from `onShowBefore` to `onDestroy`. */
  node!: SceneNode;
  /** The component on the prefab's root. */
  view!: V;
  /** Without one, `customNode` makes the node. */
  prefabPath?: string;

  parent?: Entity;
  /** The node under which its own hangs; the parent's unless the opener named another. */
  viewParent?: SceneNode;
  /** In the order in which they are drawn. */
  children?: Entity[];

  /** What the opener passed. A screen that is open gets a new one when it is opened again. */
  param!: P;

  /** One at a time: opening it again brings up the one that is open. */
  isUnique = true;
  /** Hides all that is drawn below it. */
  isOcclusion = true;
  /** Whatever lies above it hides nothing. */
  rejectOcclusion = false;
  /** How many entities cover it; shown only at 0. */
  occlusionFactor = 0;
  /** What code asked for with `setActive`. */
  activeSelf?: boolean;
  /** Whether it is shown: asked for, under a shown parent, and not covered. */
  active?: boolean;
  /** Shows a loading screen of that kind while this one loads. */
  loadingEntityType?: number;

  // From the settings of its prefab and opener.
  dynamicAtlas = true;
  rejectParentDynamic?: boolean;
  dynamicAtlasSize?: number;
  maskColor?: Color;
  /** Set in the constructor it wins over the prefab's. */
  animTypeOpen?: EntityAnimType;
  animTypeClose?: EntityAnimType;
  /** A picture of what lay below, drawn as the background. */
  screenShotOption?: { bg: boolean; blur: boolean };
  /** That picture must be taken again. */
  screenShotDirty?: boolean;
  /** Milliseconds for which the resources stay after closing. */
  unloadDelay?: number;

  resInfoArr?: LoadOwner['resInfoArr'];
  resLoadingMap?: LoadOwner['resLoadingMap'];
  loadInterruptSign?: boolean;

  /** True from the moment its closing begins. After a wait ask `IS_ENTITY_NULL_OR_DESTROY(this)`. */
  get destroyed(): boolean {
    return (this.flags & (EntityFlags.toDestroy | EntityFlags.destroyed)) !== 0;
  }

  /** Gets the parameter of every opening, also of those that come while it still loads. Override it to miss none. */
  takeParam(param: P): void {
    this.param = param;
  }

  customNode(): SceneNode | null | undefined {
    return undefined;
  }

  /** Shows or hides it; it stays hidden while its parent is. */
  setActive(on: boolean): void {
    post(this, 'OnEntityAciveChange', [this, on]);
  }

  /** Moves it on top of the parent's children. */
  setParent(parent: Entity, viewParent?: SceneNode | null, keepWorld?: boolean): void {
    post(this, 'SetEntityParent', [this, parent, viewParent, keepWorld]);
  }

  /** In `onLoadBefore`: loads one more resource with the prefab. */
  addResInfo(path: string, type: AssetType<Asset>): void {
    managers.LoadUser.ADD_ASSET_TO_USER(this, path, type);
  }

  /**
   * In `onLoadBefore` or `onShowBefore`: it is shown only when the task has ended. One that is yet to begin comes after all
   * others.
   */
  showAfter(task: WaitTask): void {
    post(this, 'AddEntityWaitTask', [this, 'onShowBefore_after', task]);
  }

  onLoadBefore(): void {}
  /** Once, when the node is made but not shown. */
  onShowBefore(): void {}
  /** Once, when the node is in its place. */
  onInit(): void {}
  /** Each time it is shown. */
  onEnable(): void {}
  /** Once, after the first `onEnable`. */
  onEnter(): void {}
  /** Only when there was an opening tween. */
  onOpenAnimEnd(): void {}
  /** Each time it is hidden, and before it ends. */
  onDisable(): void {}
  /** Once, before the closing tween. */
  onDestroyBefore(): void {}
  /** At the end; the node is still there. */
  onDestroy(): void {}

  /** The player has tapped for something else while it loaded. Those of which several may stand are given up only with it. */
  onGivenUp?(): void;

  /** Closes its children, then itself, each with its tween. */
  dispose(): void {
    post(this, 'DisposeEntity', [this]);
  }

  /** Closes without tweens: all is over when this returns. */
  disposeImmediately(): void {
    post(this, 'DisposeImmediatelyEntity', [this]);
  }
}

/** Only its environment changes an entity. */
function post<K extends keyof EnvEvents>(entity: Entity, name: K, args: EnvEvents[K]): void {
  EcsEvent.inst.emitEnv(entity.sceneName, entity.envName, name, args);
}
