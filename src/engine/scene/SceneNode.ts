import type { Mask } from '../drawing/Mask';
import type { Renderable } from '../drawing/Renderable';
import type { Matrix } from '../math/Matrix';
import { Rect } from '../math/Rect';
import { type Point, Vec2 } from '../math/Vec2';
import { hits } from '../touch/hitTest';
import { giveBirth } from './birth';
import { CHILDREN, changes, GONE, LAYER, OPACITY, PICTURE, PLACE, SIZE } from './changes';
import type { Component } from './Component';
import { copyNode } from './copyNode';
import { Emitter, type ListenOptions } from './Emitter';
import { Layer } from './Layer';
import { endLife, enterLife, enterLifeTogether } from './lifecycle';
import {
  type ComponentClass,
  type ComponentName,
  type ComponentType,
  componentClass,
  infoOf,
  isRegistered,
  nameOf,
} from './registry';
import { placeInWorld, worldMatrix, worldScale } from './transform';

declare global {
  /** The events of nodes with their arguments. Code that sends an event of its own adds a line. */
  interface NodeEvents {
    'size-changed': [];
    /** Whether the node is active in the hierarchy now. */
    'active-changed': [active: boolean];
    'parent-changed': [];
    'child-added': [child: SceneNode];
    'child-removed': [child: SceneNode];
    /** Sent on the canvas node after it took the size of the screen. */
    resize: [];
  }
}

/** A layout, as the node whose children it places sees it. */
export interface ChildWatcher {
  /** Called when the children changed; `what` holds the flags of changes.ts. */
  childrenChanged(what: number): void;
}

/** Moves nodes on the screen when only their place has changed. */
export interface Mover {
  /** Returns false when it can no longer move the node. */
  move(node: SceneNode): boolean;
}

let lastId = 0;

/**
 * A node of the scene: a place, a size, children drawn above it in their order, and components that give it a
 * look and behaviour. Units are design units, y points up, angles turn counter-clockwise.
 */
export class SceneNode {
  /** Marks that other code sets on a node, such as `__guideing__`. */
  [mark: `__${string}__`]: unknown;

  readonly id = ++lastId;
  /** Kept for cameras; drawing follows the order of the tree alone. */
  z = 0;

  /** Flags for what changed since the last drawing (see changes.ts). */
  changed = 0;
  /** The object with which the screen draws this node, or null. */
  view: unknown = null;
  /** Moves this node on the screen without a full update; null when that is not possible. */
  mover: Mover | null = null;
  /** The index under which the mover knows this node. */
  moverIndex = 0;
  /** True when the mover has moved the node and its view does not know the new place yet. */
  strayed = false;
  /** The component that draws this node. Components set it when they come and go. */
  picture: Renderable | null = null;
  /** Limits what the nodes below draw, and their touches. */
  mask: Mask | null = null;
  /** The component that places the children. */
  layout: ChildWatcher | null = null;

  // Private fields without #: older browsers look # fields up in tables, and a screen has thousands of nodes.
  private _parent: SceneNode | null = null;
  private _children: SceneNode[] = [];
  private _components: Component[] = [];
  private _events: Emitter<NodeEvents> | null = null;

  private _active = true;
  private _activeInHierarchy = false;
  private _destroying = false;
  private _valid = true;

  private _takesTouches = false;
  private _touchables = 0;

  private _x = 0;
  private _y = 0;
  private _scaleX = 1;
  private _scaleY = 1;
  private _angle = 0;
  private _width = 0;
  private _height = 0;
  private _anchorX = 0.5;
  private _anchorY = 0.5;
  private _hasSize = false;
  private _opacity = 255;
  private _layer = Layer.UI_2D;

  constructor(public name = '') {}

  /** Adds the node to the list of changes, once until it is drawn. */
  mark(what: number): void {
    if (this.changed === 0) changes.list[changes.count++] = this;
    this.changed |= what;
  }

  // Place

  get x(): number {
    return this._x;
  }

  set x(value: number) {
    if (value === this._x) return;
    this._x = value;
    this.mark(PLACE);
  }

  get y(): number {
    return this._y;
  }

  set y(value: number) {
    if (value === this._y) return;
    this._y = value;
    this.mark(PLACE);
  }

  /** A negative value mirrors the node. */
  get scaleX(): number {
    return this._scaleX;
  }

  set scaleX(value: number) {
    if (value === this._scaleX) return;
    this._scaleX = value;
    this.mark(PLACE);
    this._parent?.layout?.childrenChanged(PLACE);
  }

  get scaleY(): number {
    return this._scaleY;
  }

  set scaleY(value: number) {
    if (value === this._scaleY) return;
    this._scaleY = value;
    this.mark(PLACE);
    this._parent?.layout?.childrenChanged(PLACE);
  }

  /** In degrees, counter-clockwise. */
  get angle(): number {
    return this._angle;
  }

  set angle(value: number) {
    if (value === this._angle) return;
    this._angle = value;
    this.mark(PLACE);
  }

  get position(): Vec2 {
    return new Vec2(this._x, this._y);
  }

  set position(to: Point) {
    this.setPosition(to.x, to.y);
  }

  setPosition(x: number, y: number, z = this.z): void {
    this.z = z;
    if (x === this._x && y === this._y) return;
    this._x = x;
    this._y = y;
    this.mark(PLACE);
  }

  get scale(): Vec2 {
    return new Vec2(this._scaleX, this._scaleY);
  }

  /** One number for both directions, or one for each. */
  set scale(to: Point | number) {
    if (typeof to === 'number') this.setScale(to);
    else this.setScale(to.x, to.y);
  }

  setScale(x: number, y = x): void {
    this.scaleX = x;
    this.scaleY = y;
  }

  // World

  /** Maps from the node's space to the world. */
  get worldMatrix(): Matrix {
    return worldMatrix(this);
  }

  get worldPosition(): Vec2 {
    return this.toWorld(Vec2.ZERO);
  }

  set worldPosition(to: Point) {
    this.position = this._parent === null ? to : this._parent.toLocal(to);
  }

  /** The product of all scales up to the root; exact when no node in between is rotated. */
  get worldScale(): Vec2 {
    return worldScale(this);
  }

  /** The smallest upright rectangle around the node's own rectangle, in world units. */
  get worldBounds(): Rect {
    const matrix = worldMatrix(this);
    const left = -this._width * this._anchorX;
    const bottom = -this._height * this._anchorY;
    const corners = [0, 1, 2, 3].map((i) =>
      matrix.apply({ x: left + (i & 1) * this._width, y: bottom + (i >> 1) * this._height }),
    );
    const xs = corners.map((corner) => corner.x);
    const ys = corners.map((corner) => corner.y);
    const x = Math.min(...xs);
    const y = Math.min(...ys);
    return new Rect(x, y, Math.max(...xs) - x, Math.max(...ys) - y);
  }

  toWorld(local: Point): Vec2 {
    return worldMatrix(this).apply(local);
  }

  toLocal(world: Point): Vec2 {
    return worldMatrix(this).inverse().apply(world);
  }

  // Size

  get width(): number {
    return this._width;
  }

  set width(value: number) {
    this.setSize(value, this._height);
  }

  get height(): number {
    return this._height;
  }

  set height(value: number) {
    this.setSize(this._width, value);
  }

  /** The size without the scale. */
  get size(): Vec2 {
    return new Vec2(this._width, this._height);
  }

  set size(to: Point) {
    this.setSize(to.x, to.y);
  }

  setSize(width: number, height: number): void {
    const changes = width !== this._width || height !== this._height;
    if (!changes && this._hasSize) return;
    this._hasSize = true;
    this._width = width;
    this._height = height;
    this._boxChanged();
    if (changes) this._events?.emit('size-changed');
  }

  /** False until a size is set: only nodes with a size take touches and a place in layouts. */
  get hasSize(): boolean {
    return this._hasSize;
  }

  /** The point of the node that lies at its position: 0 is the left edge, 1 the right. */
  get anchorX(): number {
    return this._anchorX;
  }

  set anchorX(value: number) {
    this.setAnchor(value, this._anchorY);
  }

  /** 0 is the bottom edge, 1 the top. */
  get anchorY(): number {
    return this._anchorY;
  }

  set anchorY(value: number) {
    this.setAnchor(this._anchorX, value);
  }

  setAnchor(x: number, y: number): void {
    if (x === this._anchorX && y === this._anchorY) return;
    this._anchorX = x;
    this._anchorY = y;
    this._boxChanged();
  }

  private _boxChanged(): void {
    this.mark(SIZE);
    this.picture?.sizeChanged();
    this.layout?.childrenChanged(SIZE);
    this._parent?.layout?.childrenChanged(SIZE);
  }

  /**
   * Whether a touch at this point of the screen hits the node, through any camera that sees it. Code may replace this
   * method: `node.hitTest = (screen) => hits(node, screen, 40, 0)` widens the area by 40.
   */
  hitTest(screen: Point): boolean {
    return hits(this, screen);
  }

  /**
   * Only for the engine: whether touches are searched here. Touch listeners and input blockers set it;
   * `touchableNodes` clears it when there are none left.
   */
  get takesTouches(): boolean {
    return this._takesTouches;
  }

  set takesTouches(on: boolean) {
    if (on === this._takesTouches) return;
    this._takesTouches = on;
    this._countTouchables(on ? 1 : -1);
  }

  /** Only for the engine: the number of nodes with `takesTouches` in this subtree, including this node. */
  get touchables(): number {
    return this._touchables;
  }

  private _countTouchables(more: number): void {
    if (more === 0) return;
    for (let n: SceneNode | null = this; n !== null; n = n._parent) n._touchables += more;
  }

  // Look

  /** From 0 to 255, for the whole subtree. */
  get opacity(): number {
    return this._opacity;
  }

  set opacity(value: number) {
    if (value === this._opacity) return;
    this._opacity = value;
    this.mark(OPACITY);
  }

  /** One bit of `Layer`: which cameras draw the node. Its children have their own. */
  get layer(): Layer {
    return this._layer;
  }

  set layer(value: Layer) {
    if (value === this._layer) return;
    this._layer = value;
    this.mark(LAYER);
  }

  // Tree

  get parent(): SceneNode | null {
    return this._parent;
  }

  set parent(to: SceneNode | null) {
    this.setParent(to);
  }

  /** The live list, in drawing order. Copy it before a loop that adds, moves or destroys children. */
  get children(): readonly SceneNode[] {
    return this._children;
  }

  /** The number of parents up to the root. */
  get depth(): number {
    let depth = 0;
    for (let n = this._parent; n !== null; n = n._parent) depth++;
    return depth;
  }

  /** Whether this node is `other` or lies below it. */
  isInside(other: SceneNode): boolean {
    let node: SceneNode | null = this;
    while (node !== null && node !== other) node = node._parent;
    return node !== null;
  }

  /** Makes this node the last child of `to`. With `keepWorld` it keeps its place on the screen. */
  setParent(to: SceneNode | null, keepWorld = false): void {
    this._move(to, Infinity, keepWorld);
  }

  addChild(child: SceneNode): void {
    child._move(this, Infinity, false);
  }

  /** Inserts a child at this index; an index beyond the end makes it the last. */
  insertChild(child: SceneNode, index: number): void {
    child._move(this, index, false);
  }

  /** Takes the node out of the tree without destroying it. */
  detach(): void {
    this._move(null, 0, false);
  }

  /** The index among the parent's children; 0 without a parent. */
  get siblingIndex(): number {
    return this._parent === null ? 0 : this._parent._children.indexOf(this);
  }

  set siblingIndex(index: number) {
    if (this._parent !== null && index !== this.siblingIndex) this._move(this._parent, index, false);
  }

  /** A child by its name, or one further down by its path: "btnYellow/Label". */
  find(path: string): SceneNode | null {
    let node: SceneNode | undefined = this;
    for (const name of path.split('/')) {
      node = node._children.find((child) => child.name === name);
      if (node === undefined) return null;
    }
    return node;
  }

  private _move(to: SceneNode | null, index: number, keepWorld: boolean): void {
    const from = this._parent;
    // A node that is being destroyed can leave its parent, but not get a new one.
    if (this._destroying && to !== null) return;
    if (!this._valid || (from === null && to === null)) return;
    if (to?.isInside(this)) throw new Error(`${this.name}: a node cannot be its own parent`);
    const world = keepWorld ? this.worldMatrix : null;
    const scale = keepWorld ? this.worldScale : null;
    if (from !== null) from._children.splice(from._children.indexOf(this), 1);
    this._parent = to;
    if (to !== null) to._children.splice(Math.max(index, 0), 0, this);
    if (to !== from) {
      if (from !== null) from._countTouchables(-this._touchables);
      if (to !== null) to._countTouchables(this._touchables);
    }
    if (world !== null) placeInWorld(this, world, scale!);
    if (from !== null) childrenChanged(from);
    if (to === from) return;
    if (to !== null) childrenChanged(to);
    from?.emit('child-removed', this);
    to?.emit('child-added', this);
    this._events?.emit('parent-changed');
    this.follow();
  }

  // Activity

  /** Whether this node is switched on. It is drawn, updated and touched only while all its parents are, too. */
  get active(): boolean {
    return this._active;
  }

  set active(on: boolean) {
    if (on === this._active) return;
    this._active = on;
    if (this._parent !== null) childrenChanged(this._parent);
    this.follow();
  }

  get activeInHierarchy(): boolean {
    return this._activeInHierarchy;
  }

  /** Whether the parent is active in the hierarchy. A scene has no parent: there it tells whether the scene runs. */
  protected get isShown(): boolean {
    return this._parent !== null && this._parent._activeInHierarchy;
  }

  /** Updates `activeInHierarchy` of the subtree after a change of this node or of its parents. */
  protected follow(): void {
    const on = this._active && this.isShown;
    if (on === this._activeInHierarchy) return;
    const nodes: SceneNode[] = [];
    this._spread(on, nodes);
    enterLifeTogether(nodes.flatMap((node) => node._components));
    for (const node of nodes) node._events?.emit('active-changed', node._activeInHierarchy);
  }

  private _spread(on: boolean, nodes: SceneNode[]): void {
    this._activeInHierarchy = on;
    nodes.push(this);
    for (const child of this._children) if (child._active) child._spread(on, nodes);
  }

  // End

  /** False once destroyed. Use `isValid(node)` when the node can also be null. */
  get valid(): boolean {
    return this._valid;
  }

  /** True from the moment `destroy` is called, while hooks still run. */
  get destroying(): boolean {
    return this._destroying;
  }

  /** Destroys the node and everything below it, at once. */
  destroy(): void {
    if (this._destroying) return;
    const nodes: SceneNode[] = [];
    this._collect(nodes);
    for (const node of nodes) node._destroying = true;
    endLife(nodes.flatMap((node) => node._components));
    // Children that the hooks added meanwhile.
    for (const node of nodes) for (const child of [...node._children]) child.destroy();
    this._move(null, 0, false);
    for (const node of nodes) {
      endLife(node._components); // components that hooks added meanwhile
      node._valid = false;
      node._activeInHierarchy = false;
      node._events?.clear();
      if (node.view !== null) node.mark(GONE);
    }
  }

  destroyChildren(): void {
    for (const child of [...this._children]) child.destroy();
  }

  /** Copies the node with everything below it, without a parent. copyNode.ts says what components take over. */
  copy(): SceneNode {
    return copyNode(this);
  }

  private _collect(nodes: SceneNode[]): void {
    nodes.push(this);
    for (const child of this._children) child._collect(nodes);
  }

  // Components

  get components(): readonly Component[] {
    return this._components;
  }

  addComponent<K extends ComponentName>(name: K): Components[K];
  addComponent<T extends Component>(type: ComponentClass<T>): T;
  addComponent(type: ComponentClass | string): Component {
    const component = this.makeComponent(typeof type === 'string' ? componentClass(type) : type);
    enterLife(component);
    return component;
  }

  /** Only for the engine: like `addComponent`, but calls no hook yet. */
  makeComponent(type: ComponentClass): Component {
    const { singles, requires } = infoOf(type);
    for (const single of singles) {
      if (this.getComponent(single)) throw new Error(`${this.name}: a node takes only one ${nameOf(single)}`);
    }
    for (const name of requires) if (!this.getComponent(name)) this.addComponent(name);
    const component = giveBirth(this, type);
    this._components.push(component);
    return component;
  }

  /** Only for the engine: removes a component that has ended. */
  dropComponent(component: Component): void {
    const at = this._components.indexOf(component);
    if (at >= 0) this._components.splice(at, 1);
    if (this.layout === (component as unknown)) this.layout = null;
    if (this.picture !== component && this.mask !== component) return;
    if (this.picture === component) this.picture = null;
    if (this.mask === component) this.mask = null;
    this.mark(PICTURE);
  }

  /** The first component of the class or of a class derived from it, or null. */
  getComponent<K extends ComponentName>(name: K): Components[K] | null;
  getComponent<T extends Component>(type: ComponentType<T>): T | null;
  getComponent(type: ComponentType | string): Component | null {
    // A class whose code has not been loaded yet cannot be on a node.
    if (typeof type === 'string' && !isRegistered(type)) return null;
    const wanted = typeof type === 'string' ? componentClass(type) : type;
    return this._components.find((component) => component instanceof wanted) ?? null;
  }

  /** All components of the class, in their order on the node. */
  getComponents<T extends Component>(type: ComponentType<T>): T[] {
    return this._components.filter((component): component is T => component instanceof type);
  }

  /** All components of the class on this node and below, depth first. */
  findComponents<T extends Component>(type: ComponentType<T>): T[] {
    return [...this.getComponents(type), ...this._children.flatMap((child) => child.findComponents(type))];
  }

  // Events

  /** Adds a listener, called with `receiver` as `this`, until `off` or until the receiver is destroyed. */
  on<K extends keyof NodeEvents, R extends object>(
    type: K,
    call: (this: R, ...args: NodeEvents[K]) => void,
    receiver?: R,
    options?: ListenOptions,
  ): void {
    this._events ??= new Emitter();
    this._events.on(type, call, receiver, options);
    if (type.startsWith('touch-')) this.takesTouches = true;
  }

  once<K extends keyof NodeEvents, R extends object>(
    type: K,
    call: (this: R, ...args: NodeEvents[K]) => void,
    receiver?: R,
  ): void {
    this.on(type, call, receiver, { once: true });
  }

  /** Removes a listener; without a function, all listeners of the event. */
  off<K extends keyof NodeEvents>(type: K, call?: (...args: NodeEvents[K]) => void, receiver?: object): void {
    this._events?.off(type, call, receiver);
  }

  offReceiver(receiver: object): void {
    this._events?.offReceiver(receiver);
  }

  emit<K extends keyof NodeEvents>(type: K, ...args: NodeEvents[K]): void {
    this._events?.emit(type, ...args);
  }

  /** Only for the engine: null as long as no listener was ever added. */
  get events(): Emitter<NodeEvents> | null {
    return this._events;
  }
}

function childrenChanged(parent: SceneNode): void {
  parent.mark(CHILDREN);
  parent.layout?.childrenChanged(CHILDREN);
}
