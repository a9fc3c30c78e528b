import { EventHandler, frames, isValid, type Point, type SceneNode, type SceneTouch } from '../../engine';
import type { Entity } from '../../framework/ecs/Entity';
import { SceneMgr } from '../../framework/ecs/SceneMgr';
import { System } from '../../framework/ecs/System';
import { regSystem } from '../../framework/ecs/systemClasses';
import { EmptyCloseComp } from './EmptyCloseComp';

/**
 * Seconds until the player has noticed a new screen; an earlier tap was meant for the screen before. Counted in frames,
 * as is the opening animation, which takes longer on a slow phone.
 */
const SURPRISE = 0.4;
/** Seconds without a tap after which the next tap counts as meant for the new screen. */
const PAUSE = 0.25;
/** Seconds after which every tap counts, even if the player never paused. */
const LONGEST = 1.5;

/** Closes screens with an `EmptyCloseComp` when the player taps outside their content. */
@regSystem('EmptyCloseSystem')
export class EmptyCloseSystem extends System {
  filter({ node }: Entity): boolean {
    return isValid(node) && node.getComponent(EmptyCloseComp) !== null;
  }

  override onEntityEnable(entity: Entity): void {
    let seen = frames.count + SURPRISE * frames.rate;
    const latest = frames.count + LONGEST * frames.rate;
    let isMeant = false;
    const begin = (touch: SceneTouch): void => {
      keepFromBelow(touch);
      isMeant = frames.count >= seen;
      // A player who keeps tapping has not noticed the new screen yet.
      if (!isMeant) seen = Math.min(latest, Math.max(seen, frames.count + PAUSE * frames.rate));
    };
    const end = (touch: SceneTouch): void => {
      keepFromBelow(touch);
      if (isMeant) touchEnded(entity, touch);
    };
    entity.node.on('touch-start', begin, this);
    entity.node.on('touch-end', end, this);
  }

  override onEntityDisable({ node }: Entity): void {
    if (isValid(node)) node.offReceiver(this);
  }
}

function keepFromBelow(touch: SceneTouch): void {
  touch.preventSwallow = false;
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
