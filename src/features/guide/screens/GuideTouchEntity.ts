import type { SceneNode, SceneTouch } from '../../../engine';
import { getFullScreenUINode } from '../../../framework/common/uiNodes';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import { letTouchesThrough } from '../../../ui/common/letTouchesThrough';

interface TouchParam {
  eventType: keyof NodeEvents;
  /** Sets `preventSwallow` if the touch should also reach the game. */
  cb: (touch: SceneTouch) => void;
}

/** Reports one type of touch event anywhere on the screen. */
@regClassNameSign('GuideTouchEntity')
export class GuideTouchEntity extends Entity<never, TouchParam> {
  override isUnique = false;
  override isOcclusion = false;

  override customNode(): SceneNode {
    return getFullScreenUINode('guideTouch');
  }

  override onInit(): void {
    const { eventType, cb } = this.param;
    letTouchesThrough(this.node, this);
    this.node.on(eventType, cb as () => void, this.param);
  }
}
