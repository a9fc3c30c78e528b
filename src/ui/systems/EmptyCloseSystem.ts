import { EventHandler, isValid, type Point, type SceneNode, type SceneTouch } from '../../engine';
import type { Entity } from '../../framework/ecs/Entity';
import { SceneMgr } from '../../framework/ecs/SceneMgr';
import { System } from '../../framework/ecs/System';
import { regSystem } from '../../framework/ecs/systemClasses';
import { EmptyCloseComp } from './EmptyCloseComp';

/** Closes screens with an `EmptyCloseComp` when the player taps outside their content. */
@regSystem('EmptyCloseSystem')
export class EmptyCloseSystem extends System {
  filter({ node }: Entity): boolean {
    return isValid(node) && node.getComponent(EmptyCloseComp) !== null;
  }

  override onEntityEnable(entity: Entity): void {
    const end = (touch: SceneTouch): void => {
      keepFromBelow(touch);
      touchEnded(entity, touch);
    };
    entity.node.on('touch-start', keepFromBelow, this);
    entity.node.on('touch-end', end, this);
  }

  override onEntityDisable({ node }: Entity): void {
    if (isValid(node)) node.offReceiver(this);
  }
}

/** Keeps a touch from the screens below, and from the screen that this one was opened in. */
function keepFromBelow(touch: SceneTouch): void {
  touch.preventSwallow = false;
  touch.stop();
}

function touchEnded(entity: Entity, touch: SceneTouch): void {
  const comp = entity.node.getComponent(EmptyCloseComp);
  if (!comp?.enabledInHierarchy) return;
  const { allowClickRect, clickEvents } = comp;
  if (isValid(allowClickRect) && isOn(allowClickRect, touch.position)) return;
  if (clickEvents.length > 0) EventHandler.callAll(clickEvents, touch);
  else entity.dispose();
}

/** Whether a point is on the node, including its edges. The node's scale is ignored. */
function isOn({ worldPosition, anchorX, anchorY, width, height }: SceneNode, screen: Point): boolean {
  const point = SceneMgr.inst.activeEnv?.uiCam?.screenToWorld(screen);
  if (!point) return true;
  const x = point.x - worldPosition.x + width * anchorX;
  const y = point.y - worldPosition.y + height * anchorY;
  return x >= 0 && x <= width && y >= 0 && y <= height;
}
