import { type Mover, movers } from '../clips/movers';
import { stepAt } from '../clips/Playhead';
import { Renderable } from '../drawing/Renderable';
import { Emitter } from '../scene/Emitter';
import { component } from '../scene/registry';
import { watched } from '../scene/watched';
import { FigureDrawing } from './FigureDrawing';
import { PoseCache } from './PoseCache';
import { Quads } from './Quads';
import type { SkeletonAnimation } from './SkeletonAnimation';
import type { Bone, SkeletonData } from './SkeletonData';
import type { Skin } from './Skin';
import { Slot } from './Slot';
import { type SkeletonEvents, Track } from './Track';
import type { TrackEntry } from './TrackEntry';

declare global {
  interface Components {
    Skeleton: Skeleton;
  }
}

/** Whether a figure keeps calculated poses to reuse them. */
export enum CacheMode {
  /** Calculates each pose again. */
  NONE,
  /** Keeps poses for this figure only. */
  PRIVATE,
  /** Shares poses with all figures that have the same data and this mode. */
  SHARED,
}

const NOTHING = new Quads(0);

/**
 * Shows a figure and its animations. A new animation starts at once, without blending; bones that it does not move
 * are at rest. Time goes on while the node is hidden: events are still sent, only the poses are not calculated.
 * Endless animations without listeners pause then.
 */
@component('Skeleton', { copies: ['cacheMode', 'timeScale'] })
export class Skeleton extends Renderable implements Mover {
  /** Can be set late and be changed; animations must then be started again. */
  @watched data: SkeletonData | null = null;
  /** Set this before the first animation. */
  cacheMode = CacheMode.NONE;
  timeScale = 1;
  paused = false;

  readonly events = new Emitter<SkeletonEvents>();

  private tracks: (Track | undefined)[] = [];
  private slots: Slot[] = [];
  private wornSkin: Skin | null = null;
  private ownCache = new PoseCache();
  private drawing: FigureDrawing | null = null;
  /** Whether the quads match the current state. */
  private drawn = false;

  /**
   * Shows an animation at once, instead of all others on the track. Returns null, without a change, if it is unknown.
   */
  setAnimation(track: number, name: string, loop: boolean): TrackEntry | null {
    const animation = this.animation(name);
    if (animation === undefined) return null;
    const entry = this.track(track).set(animation, loop);
    this.changed();
    return entry;
  }

  /**
   * Queues an animation. A positive delay counts from the start of the previous one; with 0 or less, that one first
   * finishes its round, earlier by the delay. On an empty track the animation begins in the next frame.
   */
  addAnimation(track: number, name: string, loop: boolean, delay = 0): TrackEntry | null {
    const animation = this.animation(name);
    return animation ? this.track(track).add(animation, loop, delay) : null;
  }

  clearTracks(): void {
    for (const track of this.tracks) track?.clear();
    this.changed();
  }

  /** The name of the animation on a track, or null. One that has ended stays there until another starts. */
  animationOn(track = 0): string | null {
    return this.tracks[track]?.entry?.name ?? null;
  }

  get skin(): string {
    return this.wornSkin?.name ?? 'default';
  }

  /**
   * Changes the skin; false, without a change, when there is no such skin. Slots that code has emptied stay empty.
   */
  setSkin(name: string): boolean {
    const skin = this.data?.skins.get(name);
    if (skin === undefined) return false;
    this.wornSkin = skin;
    for (const slot of this.slots) slot.dress(skin);
    this.changed();
    return true;
  }

  slot(name: string): Slot | null {
    return this.slots.find((slot) => slot.name === name) ?? null;
  }

  bone(name: string): Bone | null {
    return this.data?.bones.get(name) ?? null;
  }

  /** The poses that this figure keeps; clear them when they are no longer needed. Null without a cache. */
  get cache(): PoseCache | null {
    if (this.cacheMode === CacheMode.SHARED) return this.data?.poses ?? null;
    return this.cacheMode === CacheMode.PRIVATE ? this.ownCache : null;
  }

  /** The pictures to draw, read after a change of the node's look. The same object is returned each time. */
  get quads(): Quads {
    if (this.drawing === null || this.wornSkin === null) return NOTHING;
    if (!this.drawn) this.drawing.draw(this.tracks, this.slots, this.wornSkin, this.color, this.cache);
    this.drawn = true;
    return this.drawing.quads;
  }

  override changed(field?: string): void {
    super.changed(field);
    this.drawn = false;
    this.drawing?.refresh();
    if (field === 'data') this.begin();
  }

  /** Only for the engine. */
  get mayRest(): boolean {
    const { events } = this;
    return (
      !events.has('complete') &&
      !events.has('event') &&
      this.tracks.every((track) => track?.goesRound ?? true)
    );
  }

  /** Only for the engine. */
  move(dt: number): void {
    if (!this.valid) this.end();
    else if (!this.paused) this.go(stepAt(this.timeScale, dt));
  }

  private go(dt: number): void {
    let moves = false;
    for (const track of this.tracks) if (track?.go(dt)) moves = true;
    if (!moves) return;
    super.changed(); // only the time has changed, so most of the drawing stays valid
    this.drawn = false;
  }

  private end(): void {
    movers.delete(this);
    this.clearTracks();
  }

  private animation(name: string): SkeletonAnimation | undefined {
    return this.valid ? this.data?.animations.get(name) : undefined;
  }

  private track(index: number): Track {
    return (this.tracks[index] ??= new Track(index, this.events));
  }

  private begin(): void {
    const { data } = this;
    const before = this.tracks;
    this.tracks = [];
    this.ownCache.clear();
    const changed = (): void => this.changed();
    this.slots = (data?.slots ?? []).map(
      ({ name, attachment = null }) => new Slot(name, attachment, changed),
    );
    this.drawing = data && new FigureDrawing(data);
    this.setSkin('default');
    if (data === null) movers.delete(this);
    else movers.add(this);
    for (const track of before) track?.clear();
  }
}
