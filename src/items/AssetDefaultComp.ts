import { component, type ComponentClass, type Label, nameOf, Prefab } from '../engine';
import { BaseComponent } from '../framework/ecs/BaseComponent';
import { managers } from '../framework/managers';
import type { SpriteLoader } from '../ui/display/SpriteLoader';
import type { StateView } from '../ui/display/StateView';
import type { AssetInfo } from './AssetInfo';

declare global {
  interface Components {
    AssetDefaultComp: AssetDefaultComp;
  }
}

/** Stands on the root of an item. */
@component('AssetDefaultComp')
export class AssetDefaultComp extends BaseComponent {
  info?: AssetInfo;
  icon!: SpriteLoader;
  numLb!: Label;
  nameLb!: Label;
  /** By quality; 0 shows nothing. */
  look!: StateView;

  /** A part that not every item has, if this one has it. */
  getComp<T extends BaseComponent>(type: AssetPart<T>): T | null {
    return this.node.find(nameOf(type))?.getComponent(type) ?? null;
  }

  /** Gives it the part. Nothing when the part's prefab is not loaded. */
  registComp<T extends BaseComponent>(type: AssetPart<T>): T | null {
    const part = managers.LoadMgr.inst.get(type.prefabPath, Prefab)?.instantiate();
    if (!part) return null;
    part.name = nameOf(type);
    this.node.addChild(part);
    return part.getComponent(type);
  }
}

interface AssetPart<T extends BaseComponent> extends ComponentClass<T> {
  readonly prefabPath: string;
}
