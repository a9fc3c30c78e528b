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

/** The class of a part of an item, with the path of its prefab or a function that creates its node. */
export interface AssetPart<T extends AssetBaseComp> extends ComponentClass<T> {
  readonly prefabPath: string;
  readonly genNode?: () => SceneNode;
  /** For rare parts: whether an item needs the part. */
  readonly isNeeded?: (needs: Needs) => boolean;
}

/** The fields of an item's record that decide whether rare parts are needed. */
export type Needs = Pick<Partial<AssetInfo>, 'animsMap' | 'eid'>;

/**
 * On the root node of every item. The things that an item shows are parts on child nodes, at most one of each class.
 */
@component('AssetDefaultComp')
export class AssetDefaultComp extends AssetBaseComp {
  static override readonly prefabPath: string = PathDefine.assetItem;

  /** The record that was drawn last. */
  info?: AssetInfo;
  /** A scale for the parts of a smaller or larger item, so that texts, stars and heads still fit. */
  partScale = 1;

  getComp<T extends AssetBaseComp>(type: AssetPart<T>): T | null {
    return this.node.find(nameOf(type))?.getComponent(type) ?? null;
  }

  /** Adds a part. Call `getComp` first to check whether it exists. */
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
