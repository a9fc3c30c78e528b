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
  /** The events of nodes and what they hand over. Whoever sends an event of its own adds a line. */
  interface NodeEvents {
    'size-changed': [];
    /** Whether the node is active in the hierarchy now. */
    'active-changed': [active: boolean];
    'parent-changed': [];
    'child-added': [child: SceneNode];
    'child-removed': [child: SceneNode];
    /** On the canvas node, when it took the size of the screen. */
    resize: [];
  }
}

/** What a layout hears of the node whose children it places. */
export interface ChildWatcher {
  /** `what` as in changes.ts. */
  childrenChanged(what: number): void;
}

/** Shows nodes at their new places when nothing else changed on them. */
export interface Mover {
  /** False when it no longer can. */
  move(node: SceneNode): boolean;
}

let lastId = 0;

/**
 * A node of the scene: a place, a size, children drawn above it in their order, and components that give it a
 * look and behaviour. Units are design units, y points up, angles turn counter-clockwise.
 */
export class SceneNode {
  /** Marks that other code hangs on a node, such as `__guideing__`. */
  [mark: `__${string}__`]: unknown;

  readonly id = ++lastId;
  /** Kept for cameras; drawing follows the order of the tree alone. */
  z = 0;

  /** What changed since the last drawing (see changes.ts). */
  changed = 0;
  /** What the screen keeps for this node. */
  view: unknown = null;
  /** The short way to move what the screen shows of this node, while there is one. */
  mover: Mover | null = null;
  /** Where the mover finds it. */
  moverIndex = 0;
  /** The mover has moved it, and the view does not know. */
  strayed = false;
  /** The one component that draws here, as components say when they come and go. */
  picture: Renderable | null = null;
  /** Cuts off what the nodes below draw, and their touches. */
  mask: Mask | null = null;
  /** Places the children. */
  layout: ChildWatcher | null = null;

  // Not with a #: older browsers look such fields up in tables, and a screen has thousands of nodes.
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

  /** Enters the node into the list of changes, once until it is drawn. */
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

  /** Negative mirrors the node. */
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

  /** Degrees, counter-clockwise. */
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

  /** From the node's space to the world. */
  get worldMatrix(): Matrix {
    return worldMatrix(this);
  }

  get worldPosition(): Vec2 {
    return this.toWorld(Vec2.ZERO);
  }

  set worldPosition(to: Point) {
    this.position = this._parent === null ? to : this._parent.toLocal(to);
  }

  /** The scales up to the root multiplied; exact where nothing in between is turned. */
  get worldScale(): Vec2 {
    return worldScale(this);
  }

  /** The upright box around the node's own rectangle. */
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

  /** Scale does not count. */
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

  /** Only nodes that were given a size take touches and a place in layouts. */
  get hasSize(): boolean {
    return this._hasSize;
  }

  /** Where in the node its position is: 0 left, 1 right. */
  get anchorX(): number {
    return this._anchorX;
  }

  set anchorX(value: number) {
    this.setAnchor(value, this._anchorY);
  }

  /** 0 bottom, 1 top. */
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
   * Whether a touch at this place of the screen is on the node, through any camera that sees it. Code may
   * replace it: `node.hitTest = (screen) => hits(node, screen, 40, 0)` widens the area by 40.
   */
  hitTest(screen: Point): boolean {
    return hits(this, screen);
  }

  /**
   * The layer's own: whether fingers are looked for here. Whoever begins to take touches says so; `touchableNodes` finds
   * out who no longer does.
   */
  get takesTouches(): boolean {
    return this._takesTouches;
  }

  set takesTouches(on: boolean) {
    if (on === this._takesTouches) return;
    this._takesTouches = on;
    this._countTouchables(on ? 1 : -1);
  }

  /** The layer's own: how many such nodes there are from here down. */
  get touchables(): number {
    return this._touchables;
  }

  private _countTouchables(more: number): void {
    if (more === 0) return;
    for (let n: SceneNode | null = this; n !== null; n = n._parent) n._touchables += more;
  }

  // Look

  /** 0 to 255, for the whole subtree. */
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

  /** The live list, drawn in this order. Copy it before a loop that adds, moves or destroys children. */
  get children(): readonly SceneNode[] {
    return this._children;
  }

  /** Steps up to the root. */
  get depth(): number {
    let depth = 0;
    for (let n = this._parent; n !== null; n = n._parent) depth++;
    return depth;
  }

  /** Whether it is `other` or hangs below it. */
  isInside(other: SceneNode): boolean {
    let node: SceneNode | null = this;
    while (node !== null && node !== other) node = node._parent;
    return node !== null;
  }

  /** Becomes the last child. With `keepWorld` the node stays where it is on the screen. */
  setParent(to: SceneNode | null, keepWorld = false): void {
    this._move(to, Infinity, keepWorld);
  }

  addChild(child: SceneNode): void {
    child._move(this, Infinity, false);
  }

  /** The child then has this index; beyond the end it becomes the last. */
  insertChild(child: SceneNode, index: number): void {
    child._move(this, index, false);
  }

  /** Takes the node out of the tree without destroying it. */
  detach(): void {
    this._move(null, 0, false);
  }

  /** The place among the children of the parent; 0 without a parent. */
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
    // What is being destroyed can leave its parent, but not hang elsewhere.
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

  /** The node's own wish; it is drawn, updated and touched only while all its parents are active too. */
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

  /** Whether what hangs here can live; a running scene says so itself. */
  protected get isShown(): boolean {
    return this._parent !== null && this._parent._activeInHierarchy;
  }

  /** Brings the subtree in line with what holds above it. */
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

  /** False once destroyed; `isValid(node)` asks also for a missing one. */
  get valid(): boolean {
    return this._valid;
  }

  /** True from the moment `destroy` is called, while hooks still run. */
  get destroying(): boolean {
    return this._destroying;
  }

  /** Ends the node and all below it, at once. */
  destroy(): void {
    if (this._destroying) return;
    const nodes: SceneNode[] = [];
    this._collect(nodes);
    for (const node of nodes) node._destroying = true;
    endLife(nodes.flatMap((node) => node._components));
    // What the hooks hung here meanwhile.
    for (const node of nodes) for (const child of [...node._children]) child.destroy();
    this._move(null, 0, false);
    for (const node of nodes) {
      endLife(node._components); // those that hooks added meanwhile
      node._valid = false;
      node._activeInHierarchy = false;
      node._events?.clear();
      if (node.view !== null) node.mark(GONE);
    }
  }

  destroyChildren(): void {
    for (const child of [...this._children]) child.destroy();
  }

  /** A copy with all below it, without a parent: see copyNode.ts for what components take over. */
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

  /** The layer's own: as `addComponent`, without a hook yet. */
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

  /** The layer's own: the component has ended. */
  dropComponent(component: Component): void {
    const at = this._components.indexOf(component);
    if (at >= 0) this._components.splice(at, 1);
    if (this.layout === (component as unknown)) this.layout = null;
    if (this.picture !== component && this.mask !== component) return;
    if (this.picture === component) this.picture = null;
    if (this.mask === component) this.mask = null;
    this.mark(PICTURE);
  }

  /** The first of the class or of one derived from it. */
  getComponent<K extends ComponentName>(name: K): Components[K] | null;
  getComponent<T extends Component>(type: ComponentType<T>): T | null;
  getComponent(type: ComponentType | string): Component | null {
    // A class whose code has not been loaded yet is on no node.
    if (typeof type === 'string' && !isRegistered(type)) return null;
    const wanted = typeof type === 'string' ? componentClass(type) : type;
    return this._components.find((component) => component instanceof wanted) ?? null;
  }

  /** All of the class, in their order on the node. */
  getComponents<T extends Component>(type: ComponentType<T>): T[] {
    return this._components.filter((component): component is T => component instanceof type);
  }

  /** All of the class on this node and below, depth first. */
  findComponents<T extends Component>(type: ComponentType<T>): T[] {
    return [...this.getComponents(type), ...this._children.flatMap((child) => child.findComponents(type))];
  }

  // Events

  /** Calls with `receiver` as `this`, until `off` or until the receiver is destroyed. */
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

  /** Without a function: all listeners of the event. */
  off<K extends keyof NodeEvents>(type: K, call?: (...args: NodeEvents[K]) => void, receiver?: object): void {
    this._events?.off(type, call, receiver);
  }

  offReceiver(receiver: object): void {
    this._events?.offReceiver(receiver);
  }

  emit<K extends keyof NodeEvents>(type: K, ...args: NodeEvents[K]): void {
    this._events?.emit(type, ...args);
  }

  /** The layer's own: null while nobody ever listened. */
  get events(): Emitter<NodeEvents> | null {
    return this._events;
  }
}

function childrenChanged(parent: SceneNode): void {
  parent.mark(CHILDREN);
  parent.layout?.childrenChanged(CHILDREN);
}
