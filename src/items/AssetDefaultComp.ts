import { component, type ComponentClass, nameOf, Prefab, type SceneNode } from '../engine';
import { PathDefine } from '../framework/loader/PathDefine';
import { managers } from '../framework/managers';
import { AssetBaseComp } from './AssetBaseComp';
import type { AssetInfo } from '../framework/hub/AssetInfo';

declare global {
  interface Components {
    AssetDefaultComp: AssetDefaultComp;
  }
}

/** A part of an item: a class that knows its prefab or makes its node. */
export interface AssetPart<T extends AssetBaseComp> extends ComponentClass<T> {
  readonly prefabPath: string;
  readonly genNode?: () => SceneNode;
  /** Of a part that most items do without. */
  readonly isNeeded?: (needs: Needs) => boolean;
}

/** What in a record asks for rare parts. */
export type Needs = Pick<Partial<AssetInfo>, 'animsMap' | 'eid'>;

/** Stands on the root of every item. What the item shows are parts below it, one of each class. */
@component('AssetDefaultComp')
export class AssetDefaultComp extends AssetBaseComp {
  static override readonly prefabPath: string = PathDefine.assetItem;

  /** What was drawn last. */
  info?: AssetInfo;
  /** Of a smaller or larger item: letters, stars and heads keep their place in it. */
  partScale = 1;

  getComp<T extends AssetBaseComp>(type: AssetPart<T>): T | null {
    return this.node.find(nameOf(type))?.getComponent(type) ?? null;
  }

  /** Adds the part; ask `getComp` first whether it is there. */
  registComp<T extends AssetBaseComp>(type: AssetPart<T>): T | null {
    const part = type.prefabPath
      ? managers.LoadMgr.inst.get(type.prefabPath, Prefab)?.instantiate()
      : type.genNode?.();
    if (!part) return null;
    part.name = nameOf(type);
    part.setScale(part.scaleX * this.partScale, part.scaleY * this.partScale);
    this.node.addChild(part);
    return part.getComponent(type);
  }

  unRegistComp<T extends AssetBaseComp>(type: AssetPart<T>): void {
    this.node.find(nameOf(type))?.destroy();
  }
}
