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
  /** The one component that draws here, as components say when they come and go. */
  picture: Renderable | null = null;
  /** Cuts off what the nodes below draw, and their touches. */
  mask: Mask | null = null;
  /** Places the children. */
  layout: ChildWatcher | null = null;

  #parent: SceneNode | null = null;
  #children: SceneNode[] = [];
  #components: Component[] = [];
  #events: Emitter<NodeEvents> | null = null;

  #active = true;
  #activeInHierarchy = false;
  #destroying = false;
  #valid = true;

  #takesTouches = false;
  #touchables = 0;

  #x = 0;
  #y = 0;
  #scaleX = 1;
  #scaleY = 1;
  #angle = 0;
  #width = 0;
  #height = 0;
  #anchorX = 0.5;
  #anchorY = 0.5;
  #hasSize = false;
  #opacity = 255;
  #layer = Layer.UI_2D;

  constructor(public name = '') {}

  /** Enters the node into the list of changes, once until it is drawn. */
  mark(what: number): void {
    if (this.changed === 0) changes.list[changes.count++] = this;
    this.changed |= what;
  }

  // Place

  get x(): number {
    return this.#x;
  }

  set x(value: number) {
    if (value === this.#x) return;
    this.#x = value;
    this.mark(PLACE);
  }

  get y(): number {
    return this.#y;
  }

  set y(value: number) {
    if (value === this.#y) return;
    this.#y = value;
    this.mark(PLACE);
  }

  /** Negative mirrors the node. */
  get scaleX(): number {
    return this.#scaleX;
  }

  set scaleX(value: number) {
    if (value === this.#scaleX) return;
    this.#scaleX = value;
    this.mark(PLACE);
    this.#parent?.layout?.childrenChanged(PLACE);
  }

  get scaleY(): number {
    return this.#scaleY;
  }

  set scaleY(value: number) {
    if (value === this.#scaleY) return;
    this.#scaleY = value;
    this.mark(PLACE);
    this.#parent?.layout?.childrenChanged(PLACE);
  }

  /** Degrees, counter-clockwise. */
  get angle(): number {
    return this.#angle;
  }

  set angle(value: number) {
    if (value === this.#angle) return;
    this.#angle = value;
    this.mark(PLACE);
  }

  get position(): Vec2 {
    return new Vec2(this.#x, this.#y);
  }

  set position(to: Point) {
    this.setPosition(to.x, to.y);
  }

  setPosition(x: number, y: number, z = this.z): void {
    this.x = x;
    this.y = y;
    this.z = z;
  }

  get scale(): Vec2 {
    return new Vec2(this.#scaleX, this.#scaleY);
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
    this.position = this.#parent === null ? to : this.#parent.toLocal(to);
  }

  /** The scales up to the root multiplied; exact where nothing in between is turned. */
  get worldScale(): Vec2 {
    return worldScale(this);
  }

  /** The upright box around the node's own rectangle. */
  get worldBounds(): Rect {
    const matrix = worldMatrix(this);
    const left = -this.#width * this.#anchorX;
    const bottom = -this.#height * this.#anchorY;
    const corners = [0, 1, 2, 3].map((i) =>
      matrix.apply({ x: left + (i & 1) * this.#width, y: bottom + (i >> 1) * this.#height }),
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
    return this.#width;
  }

  set width(value: number) {
    this.setSize(value, this.#height);
  }

  get height(): number {
    return this.#height;
  }

  set height(value: number) {
    this.setSize(this.#width, value);
  }

  /** Scale does not count. */
  get size(): Vec2 {
    return new Vec2(this.#width, this.#height);
  }

  set size(to: Point) {
    this.setSize(to.x, to.y);
  }

  setSize(width: number, height: number): void {
    const changes = width !== this.#width || height !== this.#height;
    if (!changes && this.#hasSize) return;
    this.#hasSize = true;
    this.#width = width;
    this.#height = height;
    this.#boxChanged();
    if (changes) this.#events?.emit('size-changed');
  }

  /** Only nodes that were given a size take touches and a place in layouts. */
  get hasSize(): boolean {
    return this.#hasSize;
  }

  /** Where in the node its position is: 0 left, 1 right. */
  get anchorX(): number {
    return this.#anchorX;
  }

  set anchorX(value: number) {
    this.setAnchor(value, this.#anchorY);
  }

  /** 0 bottom, 1 top. */
  get anchorY(): number {
    return this.#anchorY;
  }

  set anchorY(value: number) {
    this.setAnchor(this.#anchorX, value);
  }

  setAnchor(x: number, y: number): void {
    if (x === this.#anchorX && y === this.#anchorY) return;
    this.#anchorX = x;
    this.#anchorY = y;
    this.#boxChanged();
  }

  #boxChanged(): void {
    this.mark(SIZE);
    this.picture?.sizeChanged();
    this.layout?.childrenChanged(SIZE);
    this.#parent?.layout?.childrenChanged(SIZE);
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
    return this.#takesTouches;
  }

  set takesTouches(on: boolean) {
    if (on === this.#takesTouches) return;
    this.#takesTouches = on;
    this.#countTouchables(on ? 1 : -1);
  }

  /** The layer's own: how many such nodes there are from here down. */
  get touchables(): number {
    return this.#touchables;
  }

  #countTouchables(more: number): void {
    if (more === 0) return;
    for (let n: SceneNode | null = this; n !== null; n = n.#parent) n.#touchables += more;
  }

  // Look

  /** 0 to 255, for the whole subtree. */
  get opacity(): number {
    return this.#opacity;
  }

  set opacity(value: number) {
    if (value === this.#opacity) return;
    this.#opacity = value;
    this.mark(OPACITY);
  }

  /** One bit of `Layer`: which cameras draw the node. Its children have their own. */
  get layer(): Layer {
    return this.#layer;
  }

  set layer(value: Layer) {
    if (value === this.#layer) return;
    this.#layer = value;
    this.mark(LAYER);
  }

  // Tree

  get parent(): SceneNode | null {
    return this.#parent;
  }

  set parent(to: SceneNode | null) {
    this.setParent(to);
  }

  /** The live list, drawn in this order. Copy it before a loop that adds, moves or destroys children. */
  get children(): readonly SceneNode[] {
    return this.#children;
  }

  /** Steps up to the root. */
  get depth(): number {
    let depth = 0;
    for (let n = this.#parent; n !== null; n = n.#parent) depth++;
    return depth;
  }

  /** Whether it is `other` or hangs below it. */
  isInside(other: SceneNode): boolean {
    let node: SceneNode | null = this;
    while (node !== null && node !== other) node = node.#parent;
    return node !== null;
  }

  /** Becomes the last child. With `keepWorld` the node stays where it is on the screen. */
  setParent(to: SceneNode | null, keepWorld = false): void {
    this.#move(to, Infinity, keepWorld);
  }

  addChild(child: SceneNode): void {
    child.#move(this, Infinity, false);
  }

  /** The child then has this index; beyond the end it becomes the last. */
  insertChild(child: SceneNode, index: number): void {
    child.#move(this, index, false);
  }

  /** Takes the node out of the tree without destroying it. */
  detach(): void {
    this.#move(null, 0, false);
  }

  /** The place among the children of the parent; 0 without a parent. */
  get siblingIndex(): number {
    return this.#parent === null ? 0 : this.#parent.#children.indexOf(this);
  }

  set siblingIndex(index: number) {
    if (this.#parent !== null && index !== this.siblingIndex) this.#move(this.#parent, index, false);
  }

  /** A child by its name, or one further down by its path: "btnYellow/Label". */
  find(path: string): SceneNode | null {
    let node: SceneNode | undefined = this;
    for (const name of path.split('/')) {
      node = node.#children.find((child) => child.name === name);
      if (node === undefined) return null;
    }
    return node;
  }

  #move(to: SceneNode | null, index: number, keepWorld: boolean): void {
    const from = this.#parent;
    // What is being destroyed can leave its parent, but not hang elsewhere.
    if (this.#destroying && to !== null) return;
    if (!this.#valid || (from === null && to === null)) return;
    if (to?.isInside(this)) throw new Error(`${this.name}: a node cannot be its own parent`);
    const world = keepWorld ? this.worldMatrix : null;
    const scale = keepWorld ? this.worldScale : null;
    if (from !== null) from.#children.splice(from.#children.indexOf(this), 1);
    this.#parent = to;
    if (to !== null) to.#children.splice(Math.max(index, 0), 0, this);
    if (to !== from) {
      if (from !== null) from.#countTouchables(-this.#touchables);
      if (to !== null) to.#countTouchables(this.#touchables);
    }
    if (world !== null) placeInWorld(this, world, scale!);
    if (from !== null) childrenChanged(from);
    if (to === from) return;
    if (to !== null) childrenChanged(to);
    from?.emit('child-removed', this);
    to?.emit('child-added', this);
    this.#events?.emit('parent-changed');
    this.follow();
  }

  // Activity

  /** The node's own wish; it is drawn, updated and touched only while all its parents are active too. */
  get active(): boolean {
    return this.#active;
  }

  set active(on: boolean) {
    if (on === this.#active) return;
    this.#active = on;
    if (this.#parent !== null) childrenChanged(this.#parent);
    this.follow();
  }

  get activeInHierarchy(): boolean {
    return this.#activeInHierarchy;
  }

  /** Whether what hangs here can live; a running scene says so itself. */
  protected get isShown(): boolean {
    return this.#parent !== null && this.#parent.#activeInHierarchy;
  }

  /** Brings the subtree in line with what holds above it. */
  protected follow(): void {
    const on = this.#active && this.isShown;
    if (on === this.#activeInHierarchy) return;
    const nodes: SceneNode[] = [];
    this.#spread(on, nodes);
    enterLifeTogether(nodes.flatMap((node) => node.#components));
    for (const node of nodes) node.#events?.emit('active-changed', node.#activeInHierarchy);
  }

  #spread(on: boolean, nodes: SceneNode[]): void {
    this.#activeInHierarchy = on;
    nodes.push(this);
    for (const child of this.#children) if (child.#active) child.#spread(on, nodes);
  }

  // End

  /** False once destroyed; `isValid(node)` asks also for a missing one. */
  get valid(): boolean {
    return this.#valid;
  }

  /** True from the moment `destroy` is called, while hooks still run. */
  get destroying(): boolean {
    return this.#destroying;
  }

  /** Ends the node and all below it, at once. */
  destroy(): void {
    if (this.#destroying) return;
    const nodes: SceneNode[] = [];
    this.#collect(nodes);
    for (const node of nodes) node.#destroying = true;
    endLife(nodes.flatMap((node) => node.#components));
    // What the hooks hung here meanwhile.
    for (const node of nodes) for (const child of [...node.#children]) child.destroy();
    this.#move(null, 0, false);
    for (const node of nodes) node.#end();
  }

  destroyChildren(): void {
    for (const child of [...this.#children]) child.destroy();
  }

  /** A copy with all below it, without a parent: see copyNode.ts for what components take over. */
  copy(): SceneNode {
    return copyNode(this);
  }

  #collect(nodes: SceneNode[]): void {
    nodes.push(this);
    for (const child of this.#children) child.#collect(nodes);
  }

  #end(): void {
    // Those that hooks added meanwhile.
    endLife(this.#components);
    this.#valid = false;
    this.#activeInHierarchy = false;
    this.#events?.clear();
    if (this.view !== null) this.mark(GONE);
  }

  // Components

  get components(): readonly Component[] {
    return this.#components;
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
    this.#components.push(component);
    return component;
  }

  /** The layer's own: the component has ended. */
  dropComponent(component: Component): void {
    const at = this.#components.indexOf(component);
    if (at >= 0) this.#components.splice(at, 1);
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
    return this.#components.find((component) => component instanceof wanted) ?? null;
  }

  /** All of the class, in their order on the node. */
  getComponents<T extends Component>(type: ComponentType<T>): T[] {
    return this.#components.filter((component): component is T => component instanceof type);
  }

  /** All of the class on this node and below, depth first. */
  findComponents<T extends Component>(type: ComponentType<T>): T[] {
    return [...this.getComponents(type), ...this.#children.flatMap((child) => child.findComponents(type))];
  }

  // Events

  /** Calls with `receiver` as `this`, until `off` or until the receiver is destroyed. */
  on<K extends keyof NodeEvents, R extends object>(
    type: K,
    call: (this: R, ...args: NodeEvents[K]) => void,
    receiver?: R,
    options?: ListenOptions,
  ): void {
    this.#events ??= new Emitter();
    this.#events.on(type, call, receiver, options);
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
    this.#events?.off(type, call, receiver);
  }

  offReceiver(receiver: object): void {
    this.#events?.offReceiver(receiver);
  }

  emit<K extends keyof NodeEvents>(type: K, ...args: NodeEvents[K]): void {
    this.#events?.emit(type, ...args);
  }

  /** The layer's own: null while nobody ever listened. */
  get events(): Emitter<NodeEvents> | null {
    return this.#events;
  }
}

function childrenChanged(parent: SceneNode): void {
  parent.mark(CHILDREN);
  parent.layout?.childrenChanged(CHILDREN);
}
