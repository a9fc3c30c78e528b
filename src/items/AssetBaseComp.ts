import type { SceneNode } from '../engine';
import { BaseComponent } from '../framework/ecs/BaseComponent';

/** The base of what an item can show. Each stands on a child of its own, made when it is first needed. */
export class AssetBaseComp extends BaseComponent {
  /** Its prefab, or else what makes its node. */
  static readonly prefabPath: string = '';
  static readonly genNode?: () => SceneNode;

  /** Whether the last drawing of the item filled it: the others are hidden. */
  beUse = false;
}
