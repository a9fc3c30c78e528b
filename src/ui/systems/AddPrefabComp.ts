import { component, EventHandler, isValid, Prefab, type SceneNode } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import type { Entity } from '../../framework/ecs/Entity';
import { managers } from '../../framework/managers';

declare global {
  interface Components {
    AddPrefabComp: AddPrefabComp;
  }
}

/** When the part of a tagged screen is added. */
export enum AddPrefabStage {
  Init = 0,
  Enter = 1,
}

/** `prefabUrl` is the loader's path with this much around it. */
const SCHEME = 'db://';
const ENDING = '.prefab';

/** Adds another prefab under its node: a part that is not always needed, or not at once. */
@component('AddPrefabComp')
export class AddPrefabComp extends BaseComponent {
  prefabUrl = '';
  isMove = false;
  /** With `isMove`: the part's place among the children; -1 puts it on top. */
  siblingIndex = -1;
  isCallBack = false;
  /** With `isCallBack`: called with the added node. */
  clickEvents: EventHandler[] = [];
  addStage = AddPrefabStage.Enter;
  /** The prefab stays loaded as long as the screen holds it. */
  addResToEntity = false;

  private addedNode: SceneNode | null = null;
  private isLoading = false;
  private wasAsked = false;

  /** The part, once it is there. */
  get addNode(): SceneNode | null {
    return this.addedNode;
  }

  /** It has begun to be added. */
  get loading(): boolean {
    return this.isLoading;
  }

  /** Only the first call adds the part; later ones return at once. */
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

  /** Whether the part was added. */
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
    return this.prefabUrl.slice(SCHEME.length, -ENDING.length);
  }
}
