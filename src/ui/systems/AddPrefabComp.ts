import { component, EventHandler, isValid, Prefab, type SceneNode } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import type { Entity } from '../../framework/ecs/Entity';
import { pathOfPrefab } from '../../framework/loader/assetPaths';
import { managers } from '../../framework/managers';

declare global {
  interface Components {
    AddPrefabComp: AddPrefabComp;
  }
}

/** When the prefab is added, on a screen with an `AddPrefabTag`. */
export enum AddPrefabStage {
  Init = 0,
  Enter = 1,
}

/** Adds another prefab below its node, for a part of a screen that is not always needed, or only later. */
@component('AddPrefabComp')
export class AddPrefabComp extends BaseComponent {
  /** As for `pathOfPrefab`. */
  prefabUrl = '';
  isMove = false;
  /** The index among the node's children; -1 for the last one. Prefabs set it with `isMove`. */
  siblingIndex = -1;
  isCallBack = false;
  /** Called with the added node, if `isCallBack` is on. */
  clickEvents: EventHandler[] = [];
  addStage = AddPrefabStage.Enter;
  /** Whether the prefab stays loaded as long as the screen exists. */
  addResToEntity = false;

  private addedNode: SceneNode | null = null;
  private isLoading = false;
  private wasAsked = false;

  /** The added node; null before it is there. */
  get addNode(): SceneNode | null {
    return this.addedNode;
  }

  /** Whether adding has begun. */
  get loading(): boolean {
    return this.isLoading;
  }

  /** Adds the prefab on the first call; later calls return at once. */
  async addView<R extends object>(
    entity?: Entity | null,
    receiver?: R | null,
    callback?: ((this: R, node: SceneNode) => void) | null,
  ): Promise<void> {
    if (this.wasAsked) return;
    this.wasAsked = true;
    if (!(await this.addPrefab())) return;
    if (receiver && callback) callback.call(receiver, this.addedNode!);
    this.emitEvent();
    if (this.addResToEntity) await this.addResToParent(entity);
  }

  /** Resolves to whether the prefab was added. */
  async addPrefab(): Promise<boolean> {
    if (!this.prefabUrl) return false;
    this.isLoading = true;
    const prefab = await this._load(this.path, Prefab);
    if (!prefab || !isValid(this.node)) return false;
    const part = prefab.instantiate();
    if (this.siblingIndex >= 0) this.node.insertChild(part, this.siblingIndex);
    else this.node.addChild(part);
    this.addedNode = part;
    return true;
  }

  emitEvent(): void {
    EventHandler.callAll(this.clickEvents.filter(Boolean), this.addedNode);
  }

  async addResToParent(entity: Entity | null | undefined): Promise<void> {
    if (entity) await managers.LoadUser.LOAD_TO_USER(entity, this.path, Prefab);
  }

  private get path(): string {
    return pathOfPrefab(this.prefabUrl);
  }
}
