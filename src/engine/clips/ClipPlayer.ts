import { Component } from '../scene/Component';
import { Emitter } from '../scene/Emitter';
import { attempt } from '../scene/errors';
import { component } from '../scene/registry';
import { frames } from '../time/FrameLoop';
import type { AnimationClip } from './AnimationClip';
import type { ClipEvent } from './ClipData';
import { ClipState } from './ClipState';
import { type Mover, movers } from './movers';
import { NOTHING, ROUND_ENDS } from './Playhead';

declare global {
  interface Components {
    ClipPlayer: ClipPlayer;
  }
}

export interface ClipEvents {
  /** The clip came to its natural end. */
  finished: [];
  /** The same, and when code stopped it or its node was destroyed. */
  stop: [];
}

type Handler = (...args: (string | number | boolean)[]) => void;

/**
 * Plays animation clips on its node, one at a time; also while the node is hidden, unless it goes round without events.
 * Every other clip ends: one that is missing or empty does so in the next frame. A clip that makes room for another
 * raises nothing more.
 */
@component('ClipPlayer', { copies: ['clips', 'autoPlay'] })
export class ClipPlayer extends Component implements Mover {
  /** The first one is the default clip. One that could not be loaded is null. */
  clips: AnimationClip[] = [];
  /** Starts the default clip by itself when the node is first shown. */
  autoPlay = false;

  readonly events = new Emitter<ClipEvents>();

  private states = new Map<AnimationClip, ClipState>();
  /** What plays; null for a clip that is missing. */
  private currentState: ClipState | null = null;
  private isPlaying = false;
  /** Counts the starts and ends, so that a listener's new start is noticed. */
  private run = 0;
  private frame = 0;
  private whenDone: Promise<void> | null = null;
  private settle: (() => void) | null = null;
  private handlers = new Map<string, Handler>();

  override start(): void {
    if (this.autoPlay && !this.isPlaying) this.play();
  }

  override onDestroy(): void {
    this.resume(); // so that the clip ends
    this.settleDone();
  }

  /** From its start to its end, pauses included. */
  get playing(): boolean {
    return this.isPlaying;
  }

  /**
   * Resolves in every case: when what plays now ends or is stopped, when another clip takes its place, and when the node
   * is destroyed.
   */
  get done(): Promise<void> {
    if (!this.isPlaying || !this.valid) return Promise.resolve();
    this.whenDone ??= new Promise((resolve) => {
      this.settle = resolve;
    });
    return this.whenDone;
  }

  /** Plays the default clip, or the one of that name or index, from its start. */
  play(which: string | number = 0): void {
    const state = this.state(which);
    if (state === null) logMissing(`${this.name}: there is no clip ${which}`);
    this.change(state, true);
    this.frame = frames.count;
    this.currentState?.begin(this.node);
    movers.add(this);
  }

  /** Leaves everything where it is now. */
  stop(): void {
    if (!this.isPlaying) return;
    this.change(null, false);
    this.events.emit('stop');
  }

  pause(): void {
    movers.delete(this);
  }

  resume(): void {
    if (this.isPlaying) movers.add(this);
  }

  /** How a clip plays, to set its speed; null when there is no such clip. */
  state(which: string | number = 0): ClipState | null {
    const clip =
      typeof which === 'number' ? this.clips[which] : this.clips.find((one) => one?.shortName === which);
    if (clip == null) return null;
    let state = this.states.get(clip);
    if (state === undefined) this.states.set(clip, (state = new ClipState(clip)));
    return state;
  }

  /** Has an event inside the clips call a function, besides the methods of that name on the node's components. */
  handle(method: string, handler: Handler): void {
    this.handlers.set(method, handler);
  }

  /** The layer's own. */
  get mayRest(): boolean {
    const state = this.currentState;
    return state !== null && state.head.loops && !state.clip.data.events?.length;
  }

  /** The layer's own. */
  move(dt: number): void {
    // A listener may start what ends at once: never twice in a frame.
    if (this.frame === frames.count) return;
    const state = this.currentState;
    if (!this.valid) this.stop();
    else if (state === null) this.finish();
    else {
      state.go(dt);
      this.pass(state);
    }
  }

  private pass({ head, clip }: ClipState): void {
    const run = this.run;
    for (let cue = head.next(); cue !== NOTHING; cue = head.next()) {
      if (cue !== ROUND_ENDS) this.call(clip.data.events![cue]!);
      if (run !== this.run) return;
    }
    if (head.ended) this.finish();
  }

  private call([, method, ...args]: ClipEvent): void {
    const components = [...this.node.components] as unknown as Record<string, unknown>[];
    attempt(() => this.handlers.get(method)?.(...args));
    for (const one of components) {
      const call = one[method];
      if (typeof call === 'function') attempt(() => (call as Handler).apply(one, args));
    }
  }

  private finish(): void {
    this.change(null, false);
    const run = this.run;
    this.events.emit('finished');
    if (run === this.run) this.events.emit('stop');
  }

  private change(state: ClipState | null, playing: boolean): void {
    if (this.currentState !== null) this.currentState.playing = false;
    this.currentState = state;
    this.isPlaying = playing;
    this.run++;
    movers.delete(this);
    this.settleDone();
  }

  private settleDone(): void {
    this.settle?.();
    this.settle = null;
    this.whenDone = null;
  }
}

const logged = new Set<string>();

/** Once: some play it many times a second. */
function logMissing(what: string): void {
  if (!logged.has(what)) console.error(what);
  logged.add(what);
}
