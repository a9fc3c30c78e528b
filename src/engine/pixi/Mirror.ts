import { Container, type RenderGroup, Ticker, type WebGLRenderer } from 'pixi.js';
import type { RenderTexture } from '../assets/RenderTexture';
import { Texture } from '../assets/Texture';
import { type Camera, Clear } from '../drawing/Camera';
import { cameras, textureCameras } from '../drawing/cameras';
import { display } from '../drawing/display';
import { Color } from '../math/Color';
import { CHILDREN, changes, GONE, LAYER, LOOK, OPACITY, PICTURE, PLACE, SIZE } from '../scene/changes';
import type { SceneNode } from '../scene/SceneNode';
import { scenes } from '../scene/scenes';
import { othersTurn } from '../time/Clock';
import { coverNode } from './coverNode';
import { drawPicture, dropTexts } from './drawPicture';
import { sharpen } from './drawText';
import { Pen } from './Pen';
import { shaderFor } from './PieceBatcher';
import type { PiecePipe } from './PiecePipe';
import { freeEnded, makeRoom, tellLost, textureOf, uploadCollages } from './textures';
import { View } from './View';

const EVERYTHING = PLACE | SIZE | OPACITY | LOOK | PICTURE | CHILDREN | LAYER;
/** Flags of changes after which a picture must be drawn again. */
const DRAWN = SIZE | LOOK | PICTURE;
/** Milliseconds for uploading one picture, above which the phone counts as slow. */
const LONG = 4;
/** Milliseconds between two searches for pictures that have not been shown for long, to free their memory. */
const CLEANING = 30000;
/** Milliseconds between two checks whether the pictures take too much memory. */
const CROWDED = 250;

/** Draws the running scene: takes over the changes of its nodes, and draws only when there are any. */
export class Mirror {
  readonly pen = new Pen((view) => this.forgetTexts(view));
  private stage = new Container();
  /** The parent of the scene, with the position and scale that the camera gives. */
  private world = new Container();
  private scene: SceneNode | null = null;
  private stale = true;
  private cleaned = performance.now();
  private madeRoom = 0;

  constructor(private readonly renderer: WebGLRenderer) {
    this.stage.addChild(this.world);
    this.stage.enableRenderGroup();
    // PixiJS's own clock would wake the page all the time, and nothing here uses it.
    Ticker.system.autoStart = false;
    Ticker.system.stop();
    Texture.upload = (texture) => this.upload(texture);
  }

  /** Steps that prepare what the first picture needs, so that it does not have to wait for them. */
  get preparations(): readonly (() => void)[] {
    const { renderer } = this;
    const { texts } = this.pen;
    return [
      () => renderer.shader.bind(shaderFor(renderer.limits.maxBatchableTextures)),
      () => texts.firstPage.giveBack(texts.firstPage.take(1, 1)!),
      () => texts.firstPage.upload(renderer),
      // Makes the browser process the page's style sheets.
      () => void document.fonts.check('1px serif'),
    ];
  }

  /** Adapts to a new size. `pixelRatio` is the number of screen pixels per pixel of the game's window. */
  resize(pixelRatio: number): void {
    this.pen.density = display.scale * pixelRatio;
    const { windowWidth, windowHeight } = display;
    this.renderer.resize(Math.round(windowWidth * pixelRatio), Math.round(windowHeight * pixelRatio));
    this.refresh();
  }

  /** Draws the next frame even if nothing changed. */
  refresh(): void {
    this.stale = true;
  }

  /** Called after the graphics card lost its memory. */
  restore(): void {
    // PixiJS forgets only the first 16 bound textures.
    this.renderer.texture.resetState();
    tellLost();
    this.refresh();
  }

  draw(): void {
    if (scenes.running !== this.scene) this.takeScene();
    if (changes.count > 0 && this.takeChanges()) this.stale = true;
    if (!this.stale) return;
    this.stale = this.renderer.context.isLost;
    if (this.stale) return;
    const start = performance.now();
    uploadCollages();
    for (const page of this.pen.texts.pages) page.upload(this.renderer);
    for (const camera of textureCameras) this.drawInto(camera.target!, camera);
    this.drawScreen();
    freeEnded(start);
    sharpen(View.blurred, this.pen);
    View.blurred.clear();
    this.clean(start);
  }

  private async upload(texture: Texture): Promise<void> {
    if (this.renderer.context.isLost) return;
    const start = performance.now();
    this.renderer.texture.initSource(textureOf(texture).source);
    // The code that waited for the picture builds a screen with it next: a slow phone answers touches before that.
    if (performance.now() - start > LONG) await othersTurn();
  }

  private takeScene(): void {
    this.stale = true;
    this.scene = scenes.running;
    this.world.removeChildren();
    if (this.scene !== null) this.show(this.scene, this.world, 0);
  }

  /**
   * Updates the views of all changed nodes. False when none is visible, as when a figure moves on a hidden screen.
   */
  private takeChanges(): boolean {
    const { list } = changes;
    let isSeen = false;
    for (let i = 0; i < changes.count; i++) {
      const node = list[i]!;
      const what = node.changed;
      node.changed = 0;
      list[i] = null;
      if (node.activeInHierarchy) isSeen = true;
      if (what === PLACE && node.mover?.move(node)) continue;
      const view = node.view as View | null;
      if (view === null) continue;
      if (what === PLACE) view.moved();
      else if (what & GONE) this.end(view);
      else if (node.activeInHierarchy) this.update(view, what);
      else this.putOff(view, what);
    }
    changes.count = 0;
    return isSeen;
  }

  private update(view: View, what: number): void {
    const { node } = view;
    view.settle();
    if (what & CHILDREN) this.arrange(view);
    if (what & OPACITY) view.alpha = node.opacity / 255;
    if (what & DRAWN) drawPicture(view, this.pen);
    if (what & (SIZE | PICTURE)) coverNode(view);
    if (what & LAYER) view.reshape();
    if (what & PLACE) view.moved();
  }

  /** Stores the changes of a hidden node until it is shown. */
  private putOff(view: View, what: number): void {
    view.missed |= what;
    if (what & CHILDREN) view.removeChildren();
  }

  private arrange(view: View): void {
    let count = 0;
    for (const child of view.node.children) if (child.active) this.show(child, view, count++);
    if (view.children.length > count) view.removeChildren(count);
  }

  private show(node: SceneNode, parent: Container, index: number): void {
    const view = (node.view as View | null) ?? this.begin(node);
    if (parent.children[index] === view) return;
    const isNew = view.parent !== parent;
    parent.addChildAt(view, index);
    if (isNew) this.catchUp(view);
  }

  private begin(node: SceneNode): View {
    const view = new View(node);
    view.missed = EVERYTHING;
    // Changes on a busy layer do not make the renderer collect the rest of the scene again.
    if (node['__busy__']) view.enableRenderGroup();
    node.view = view;
    return view;
  }

  private catchUp(view: View): void {
    const { missed } = view;
    view.missed = 0;
    if (missed !== 0) this.update(view, missed);
    // With CHILDREN, `update` has already brought the children up to date.
    if (!(missed & CHILDREN)) for (const child of view.children) this.catchUp(child as View);
  }

  private end(view: View): void {
    dropTexts(view, this.pen);
    view.release();
  }

  private forgetTexts(view: View): void {
    dropTexts(view, this.pen);
    view.missed |= LOOK;
  }

  private drawInto(texture: RenderTexture, camera: Camera): void {
    if (!texture.valid) return;
    const { width, height } = texture;
    this.look(camera, width / display.width, height / display.height, height);
    this.setLayers(camera.visibility);
    this.renderer.render({
      container: this.stage,
      target: textureOf(texture),
      clear: camera.clear === Clear.ALL,
      clearColor: numbersOf(camera.clearColor),
    });
  }

  /** Draws the scene on the screen. All cameras of the screen show the same part of it, given by the last one. */
  private drawScreen(): void {
    const camera = cameras.at(-1);
    const { density } = this.pen;
    if (camera === undefined) this.world.visible = false;
    else {
      this.look(camera, density, density, this.renderer.height);
      this.setLayers(cameras.reduce((layers, { visibility }) => layers | visibility, 0));
    }
    this.renderer.render({ container: this.stage, clearColor: background() });
  }

  /** Shows the world as the camera sees it. `across` and `up` are pixels per design unit, `height` is in pixels. */
  private look(camera: Camera, across: number, up: number, height: number): void {
    const middle = camera.worldToScreen({ x: 0, y: 0 });
    const zoom = camera.worldToScreen({ x: 1, y: 0 }).x - middle.x;
    this.world.visible = true;
    this.world.scale.set(zoom * across, zoom * up);
    this.world.position.set(middle.x * across, height - middle.y * up);
  }

  private setLayers(layers: number): void {
    const { pieces } = this.renderer.renderPipes as unknown as { pieces: PiecePipe };
    if (layers === pieces.layers) return;
    pieces.layers = layers;
    collectAgain(this.stage.renderGroup);
  }

  private clean(start: number): void {
    const now = performance.now();
    if (now - this.madeRoom >= CROWDED) {
      this.madeRoom = now;
      makeRoom(this.renderer.texture.managedTextures, start);
    }
    if (now - this.cleaned < CLEANING) return;
    this.cleaned = now;
    this.renderer.gc.run();
  }
}

function collectAgain(group: RenderGroup): void {
  group.structureDidChange = true;
  group.renderGroupChildren.forEach(collectAgain);
}

/** The colour that clears the screen before each drawing. This is always necessary; most cameras clear nothing. */
function background(): number[] {
  const { r, g, b } = cameras.find((camera) => camera.clear === Clear.ALL)?.clearColor ?? Color.BLACK;
  return numbersOf(new Color(r, g, b));
}

/** A colour as PixiJS takes it for clearing: four numbers from 0 to 1. */
const numbersOf = ({ r, g, b, a }: Color): number[] => [r / 255, g / 255, b / 255, a / 255];
