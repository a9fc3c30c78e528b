import { component, type ComponentType, type Component, isValid, Prefab, type SceneNode } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';

declare global {
  interface Components {
    BattleRetComp: BattleRetComp;
  }
}

/** Holds the result panel, which depends on the battle type. */
@component('BattleRetComp')
export class BattleRetComp extends BaseComponent {
  parentNode!: SceneNode;
  private _node: SceneNode | null = null;

  /** Resolves to null if the panel cannot be shown. */
  async setPrefab(path: string): Promise<this | null> {
    const prefab = await this._load(path, Prefab);
    if (!prefab || !isValid(this.parentNode)) return null;
    this._node = prefab.instantiate();
    this.parentNode.addChild(this._node);
    return this;
  }

  getComp<T extends Component>(type: ComponentType<T>): T | null {
    return this._node?.getComponent(type) ?? null;
  }
}
