import { X, Y } from '../layout/lines';
import type { Point } from '../math/Vec2';
import { Component } from '../scene/Component';
import { EventHandler } from '../scene/EventHandler';
import { component } from '../scene/registry';
import type { SceneNode } from '../scene/SceneNode';
import { watched } from '../scene/watched';
import { take } from '../scroll/takers';
import { followTouches, leaveTouches, type Toucher } from '../touch/followTouches';
import { placeOn } from '../touch/hitTest';
import type { SceneTouch } from '../touch/SceneTouch';
import { toShare } from './toShare';

declare global {
  interface Components {
    Slider: Slider;
  }
  interface NodeEvents {
    /** Sent at every move by a finger. A listener may set another progress. */
    slide: [slider: Slider];
  }
}

export enum SliderDirection {
  HORIZONTAL,
  VERTICAL,
}

/** A handle that a finger moves along the node, from the left or from the bottom. */
@component('Slider', { copies: ['slideEvents', 'progress'] })
export class Slider extends Component implements Toucher {
  @watched direction = SliderDirection.HORIZONTAL;
  @watched handle: SceneNode | null = null;
  /** Called in order before the listeners of "slide"; each gets the slider, then its own data. */
  slideEvents: EventHandler[] = [];

  private share = 0;
  private touch: SceneTouch | null = null;
  /** The distance from the finger to the middle of the handle, as a share of the whole way. */
  private grip = 0;

  /** From 0 to 1. Setting it moves the handle and sends no event. */
  get progress(): number {
    return this.share;
  }

  set progress(to: number) {
    this.share = toShare(to);
    this.changed();
  }

  override onLoad(): void {
    this.node.on('size-changed', this.changed, this);
    // The handle also takes touches where it is larger than the bar.
    const isOnBar = this.node.hitTest.bind(this.node);
    this.node.hitTest = (screen) => isOnBar(screen) || this.isOnHandle(screen);
    this.changed();
  }

  override onEnable(): void {
    followTouches(this.node, this);
  }

  override onDisable(): void {
    leaveTouches(this.node, this);
    this.touch = null;
  }

  /** Moves the handle to its place. */
  changed(): void {
    if (this.handle === null || !this.life.loaded) return;
    const { at, anchor, size } = this.side;
    this.handle[at] = (this.share - this.node[anchor]) * this.node[size];
  }

  touchStarted(touch: SceneTouch): void {
    touch.stop();
    if (this.touch !== null) return;
    this.touch = touch;
    take(touch, this);
    const isOnHandle = this.isOnHandle(touch.position);
    this.grip = isOnHandle ? this.share - this.shareAt(touch) : 0;
    if (!isOnHandle) this.slide(touch);
  }

  touchMoved(touch: SceneTouch): void {
    touch.stop();
    if (touch === this.touch) this.slide(touch);
  }

  touchEnded(touch: SceneTouch): void {
    touch.stop();
    if (touch === this.touch) this.touch = null;
  }

  touchCancelled(touch: SceneTouch): void {
    this.touchEnded(touch);
  }

  private slide(touch: SceneTouch): void {
    this.progress = this.shareAt(touch) + this.grip;
    EventHandler.callAll(this.slideEvents, this);
    if (this.valid) this.node.emit('slide', this);
  }

  private isOnHandle(screen: Point): boolean {
    return this.handle?.hitTest(screen) ?? false;
  }

  /** The position of the finger along the node, as a share of its length. */
  private shareAt({ position }: SceneTouch): number {
    const { at, anchor, size } = this.side;
    const place = placeOn(this.node, position);
    return place === null ? this.share : place[at] / this.node[size] + this.node[anchor];
  }

  private get side(): typeof X | typeof Y {
    return this.direction === SliderDirection.HORIZONTAL ? X : Y;
  }
}
