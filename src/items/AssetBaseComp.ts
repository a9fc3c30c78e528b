import type { SceneNode } from '../engine';
import { BaseComponent } from '../framework/ecs/BaseComponent';

/**
 * The base of the parts of an item, such as icon and amount. Each is on its own child node, created when first needed.
 */
export class AssetBaseComp extends BaseComponent {
  /** The path of the part's prefab; a part without one has `genNode`, which creates its node. */
  static readonly prefabPath: string = '';
  static readonly genNode?: () => SceneNode;

  /** Whether the last drawing of the item used this part; unused parts are hidden. */
  beUse = false;
}
