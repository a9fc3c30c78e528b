import {
  component,
  type Goal,
  isValid,
  Material,
  type Point,
  type ShaderEffect,
  Sprite,
  tween,
  tweens,
  Vec2,
} from '../../engine';
import { clamp } from '../../framework/common/values';
import { BaseComponent } from '../../framework/ecs/BaseComponent';

declare global {
  interface Components {
    HollowOut: HollowOut;
  }
}

export enum HollowOutShape {
  Rect = 1,
  Circle = 2,
}

/**
 * Cuts a hole with a soft edge into the sprite on its node: `await view.mask.circleTo(0.5, centre, 100)`. Positions and
 * sizes are in the node's coordinates. The hole does not let touches through.
 */
@component('HollowOut', { order: -10, single: true, requires: 'Sprite' })
export class HollowOut extends BaseComponent {
  // The values that the prefab sets. Code uses the properties without the underscore.
  _effect: ShaderEffect | null = null;
  _shape = HollowOutShape.Rect;
  _center = Vec2.ZERO;
  _width = 300;
  _height = 300;
  /** The radius of the rectangle's corners. */
  _round = 1;
  _radius = 200;
  /** The width of the soft edge. */
  _feather = 0.5;

  /** Resolves the promise of the running `rectTo` or `circleTo`. */
  private tweenRes: (() => void) | null = null;
  private holeMaterial: Material | null = null;
  private isLoaded = false;

  override onLoad(): void {
    this.isLoaded = true;
    this.node.on('size-changed', this.apply, this);
    this.apply();
  }

  override onDestroy(): void {
    super.onDestroy();
    this.endWait();
    this.holeMaterial?.destroy();
  }

  /** Null without an effect. */
  get material(): Material | null {
    const sprite = this.node.getComponent(Sprite);
    if (this.holeMaterial === null && isValid(this._effect) && sprite) {
      this.holeMaterial = new Material(this._effect);
      sprite.material = this.holeMaterial;
      if (sprite.frame) sprite.frame.packable = false;
    }
    return this.holeMaterial;
  }

  get effect(): ShaderEffect | null {
    return this._effect;
  }

  set effect(effect: ShaderEffect | null) {
    this._effect = effect;
    if (isValid(effect)) {
      this.holeMaterial?.destroy();
      this.holeMaterial = null;
    }
    this.apply();
  }

  get shape(): HollowOutShape {
    return this._shape;
  }

  set shape(shape: HollowOutShape) {
    this._shape = shape;
    this.apply();
  }

  get center(): Vec2 {
    return this._center;
  }

  set center(center: Point) {
    this._center = new Vec2(center.x, center.y);
    this.apply();
  }

  get width(): number {
    return this._width;
  }

  set width(width: number) {
    this._width = width;
    this.apply();
  }

  get height(): number {
    return this._height;
  }

  set height(height: number) {
    this._height = height;
    this.apply();
  }

  get round(): number {
    return this._round;
  }

  set round(round: number) {
    this._round = round;
    this.apply();
  }

  get radius(): number {
    return this._radius;
  }

  set radius(radius: number) {
    this._radius = radius;
    this.apply();
  }

  get feather(): number {
    return this._feather;
  }

  set feather(feather: number) {
    this._feather = feather;
    this.apply();
  }

  // ---------------------------------------------------------------- at once

  /** Arguments that are left out keep their values. */
  rect(center?: Point | null, width?: number, height?: number, round?: number, feather?: number): void {
    this._shape = HollowOutShape.Rect;
    if (center) this._center = new Vec2(center.x, center.y);
    this._width = width ?? this._width;
    this._height = height ?? this._height;
    if (round !== undefined) this._round = clamp(0, Math.min(this._width, this._height) / 2, round);
    if (feather !== undefined) this._feather = clamp(0, this._round, feather);
    this.write(this._width, this._height, this._round);
  }

  /** Arguments that are left out keep their values. */
  circle(center?: Point | null, radius?: number, feather?: number): void {
    this._shape = HollowOutShape.Circle;
    if (center) this._center = new Vec2(center.x, center.y);
    this._radius = radius ?? this._radius;
    if (feather !== undefined) this._feather = Math.max(feather, 0);
    this.write(this._radius * 2, this._radius * 2, this._radius);
  }

  /** Closes the hole. */
  reset(): void {
    this.rect(Vec2.ZERO, 0, 0, 0, 0);
  }

  /** Makes the hole as large as the node. */
  setNodeSize(): void {
    const { width, height, position } = this.node;
    this._radius = Math.hypot(width, height) / 2;
    this.rect(position, width, height, 0, 0);
  }

  // ---------------------------------------------------------------- over time

  /** Moves the hole to a new place and size. Resolves at the end, or when another call replaces this one. */
  rectTo(
    seconds: number,
    center: Point,
    width: number,
    height: number,
    round = 0,
    feather = 0,
  ): Promise<void> {
    this._shape = HollowOutShape.Rect;
    const corner = Math.min(round, width / 2, height / 2);
    return this.glide(seconds, { center, width, height, round: corner, feather: Math.min(feather, corner) });
  }

  /** Like `rectTo`, for a round hole. */
  circleTo(seconds: number, center: Point, radius: number, feather = 0): Promise<void> {
    this._shape = HollowOutShape.Circle;
    return this.glide(seconds, { center, radius, feather });
  }

  private glide(seconds: number, goal: Goal<HollowOut>): Promise<void> {
    tweens.stopAll(this);
    this.unscheduleAll();
    this.endWait();
    tween<HollowOut>(this)
      .to(seconds, goal)
      .call(() => this.scheduleOnce(this.endWait))
      .start();
    return new Promise((resolve) => (this.tweenRes = resolve));
  }

  private readonly endWait = (): void => {
    this.tweenRes?.();
    this.tweenRes = null;
  };

  // ---------------------------------------------------------------- for the effect

  /** The centre as shares of the node's width and height, from its upper left corner. */
  getCenter({ x, y }: Point = this._center): Vec2 {
    const { width, height } = this.node;
    return new Vec2((x + width / 2) / width, (height / 2 - y) / height);
  }

  getNodeSize(): Vec2 {
    return this.node.size;
  }

  // The lengths below are shares of the node's width.
  getWidth(width = this._width): number {
    return width / this.node.width;
  }

  getHeight(height = this._height): number {
    return height / this.node.width;
  }

  getRound(round = this._round): number {
    return round / this.node.width;
  }

  getFeather(feather = this._feather): number {
    return feather / this.node.width;
  }

  private apply(): void {
    if (!this.isLoaded) return;
    if (this._shape === HollowOutShape.Circle) this.circle(this._center, this._radius, this._feather);
    else this.rect(this._center, this._width, this._height, this._round, this._feather);
  }

  private write(width: number, height: number, round: number): void {
    const { material } = this;
    if (material === null) return;
    material.set('size', this.getNodeSize());
    material.set('center', this.getCenter());
    material.set('width', this.getWidth(width));
    material.set('height', this.getHeight(height));
    material.set('round', this.getRound(round));
    material.set('feather', this.getFeather());
  }
}
