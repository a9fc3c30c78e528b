import { type Point, type SceneNode, type SceneTouch } from '../../../engine';
import { getFullScreenUINode } from '../../../framework/common/uiNodes';
import { Utils } from '../../../framework/common/Utils';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import { SceneMgr } from '../../../framework/ecs/SceneMgr';
import { BEHAVIOR_ERROR } from '../behavior/behaviorLog';

interface SwallowParam {
  /** Path to the node that may be touched; without it everything is blocked. */
  allowTouchNodeUrls?: readonly string[];
  /** Shrinks that node's rectangle: pixels at the bottom, top, left and right. */
  allowTouchBorder?: readonly number[];
  /** Called when a touch ends outside. */
  unAllowTouchCb?: () => void;
  /** A touch began and ended on it. */
  allowTouchCb?: () => void;
}

/** Blocks all touches except those on one node. */
@regClassNameSign('GuideTouchSwallowEntity')
export class GuideTouchSwallowEntity extends Entity<never, SwallowParam | undefined> {
  override isUnique = false;
  override isOcclusion = false;
  private isBlocking = true;
  private beganInside = false;

  override customNode(): SceneNode {
    return getFullScreenUINode('guideTouchSwallow');
  }

  override onEnable(): void {
    const { node } = this;
    node.on('touch-start', (touch) => (this.beganInside = this.lets(touch)), this);
    node.on('touch-move', (touch) => void this.lets(touch), this);
    node.on('touch-end', this.end, this);
    node.on('touch-cancel', this.cancel, this);
  }

  override onDisable(): void {
    this.node.offReceiver(this);
  }

  /** `false` lets all touches through. */
  setOpenTouch(isBlocking: boolean): void {
    this.isBlocking = isBlocking;
  }

  /** Decides whether a touch reaches the game, and stops it if not. */
  private lets(touch: SceneTouch): boolean {
    touch.preventSwallow = !this.isBlocking || this.isAllowed(touch.position);
    if (touch.preventSwallow) return true;
    touch.stopNow();
    BEHAVIOR_ERROR('click guide touch swallow');
    return false;
  }

  private readonly end = (touch: SceneTouch): void => {
    const began = this.beganInside;
    // The next touch must begin inside again, even if this one ends outside.
    this.beganInside = false;
    if (!this.lets(touch)) this.param?.unAllowTouchCb?.();
    else if (began) this.param?.allowTouchCb?.();
  };

  private readonly cancel = (touch: SceneTouch): void => {
    this.beganInside = false;
    this.lets(touch);
  };

  private isAllowed(screen: Point): boolean {
    const path = this.param?.allowTouchNodeUrls ?? [];
    const node = path.length > 0 ? Utils.getNodeFromTop(...path) : null;
    const point = SceneMgr.inst.activeEnv?.uiCam?.screenToWorld(screen);
    if (!node || !point) return false;
    const [bottom = 0, top = 0, left = 0, right = 0] = this.param?.allowTouchBorder ?? [];
    const { worldPosition, width, height, anchorX, anchorY } = node;
    const [x, y] = [point.x - worldPosition.x, point.y - worldPosition.y];
    return (
      y >= bottom - height * anchorY &&
      y <= height * (1 - anchorY) - top &&
      x >= -width * anchorX - left &&
      x <= width * (1 - anchorX) - right
    );
  }
}
