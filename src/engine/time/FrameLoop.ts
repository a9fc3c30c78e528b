import type { Component } from '../scene/Component';
import { forgetChanges, keepUndrawn } from '../scene/changes';
import { attempt, reportError } from '../scene/errors';
import { clock } from './Clock';
import { componentTimers } from './ComponentTimers';
import { forgetSettling, settle } from './settling';
import type { Timer } from './Timer';
import { byOrder, UpdateList } from './UpdateList';

type EachFrame = (dt: number) => void;

/** Most updates between two drawings: a slow display draws less often, and loses the time beyond this. */
const MOST_UPDATES = 4;
/** Tolerance in milliseconds: displays are slightly early or late, and some pictures would get no update. */
const SLACK = 2;

/**
 * Runs frame after frame: `start` of new components, `update`, timers and tweens, `lateUpdate`, drawing. Game code
 * counts frames as time, so updates come at `rate`, however often the display draws.
 */
export class FrameLoop {
  /** Draws what changed. Without a screen, the changes are only forgotten. */
  draw: () => void = forgetChanges;
  /** Number of frames so far. */
  count = 0;

  private framesPerSecond = 60;
  private starts: Component[] = [];
  private updates = new UpdateList();
  private steps: EachFrame[] = [];
  private updated: (() => void)[] = [];
  private drawn: (() => void)[] = [];
  private timer: Timer | null = null;
  private owed = 0;
  private shown = 0;

  /** The length of a frame in seconds. */
  get dt(): number {
    return 1 / this.framesPerSecond;
  }

  get rate(): number {
    return this.framesPerSecond;
  }

  /** Frames per second, also as text. Invalid values are ignored. */
  set rate(value: number | string) {
    const rate = Math.trunc(Number(value));
    if (!(rate > 0) || rate === this.framesPerSecond) return;
    this.framesPerSecond = rate;
    if (this.timer !== null) this.start();
  }

  /** Takes frames from the clock: without a screen, and in tests. */
  start(): void {
    this.stop();
    this.timer = clock.every(1000 / this.framesPerSecond, () => {
      this.update();
      this.drawFrame();
    });
    this.timer.lasts = true;
  }

  stop(): void {
    this.timer?.stop();
    this.timer = null;
  }

  /** Called when the game restarts: forgets everything that waited for a frame. */
  restart(): void {
    this.starts = [];
    this.updated = [];
    this.drawn = [];
    componentTimers.clear();
    forgetSettling();
  }

  /** Called by a display each time it can show a new picture, instead of `start`. */
  show(): void {
    const step = 1000 / this.framesPerSecond;
    const now = clock.now;
    this.owed = Math.min(this.owed + now - this.shown, MOST_UPDATES * step);
    this.shown = now;
    if (this.owed < step - SLACK) return;
    for (; this.owed >= step - SLACK; this.owed -= step) this.update();
    this.drawFrame();
  }

  /** Runs everything of a frame except the drawing. */
  update(): void {
    const dt = this.dt;
    this.count++;
    componentTimers.begin();
    this.startNew();
    this.updates.tidy();
    this.updates.run('update', dt);
    componentTimers.step(dt);
    for (const step of this.steps) takeStep(step, dt);
    this.updates.run('lateUpdate', dt);
    settle();
    if (this.updated.length > 0) callAll(this.updated.splice(0));
  }

  /** Runs `call` once, after the next frame's update. */
  afterUpdate(call: () => void): void {
    this.updated.push(call);
  }

  /** Runs `call` once, after the next frame has been drawn. */
  afterDraw(call: () => void): void {
    this.drawn.push(call);
  }

  /** Adds a call for each frame, for parts of the engine that move things themselves, like tweens and clips. */
  addStep(step: EachFrame): void {
    this.steps.push(step);
  }

  /** Only for the engine: a component began to run. */
  addComponent(component: Component): void {
    if (!component.life.started) this.starts.push(component);
    if (component.update !== undefined || component.lateUpdate !== undefined) this.updates.add(component);
  }

  /** Only for the engine: a component stopped running. */
  removeComponent(): void {
    this.updates.touch();
  }

  private drawFrame(): void {
    settle();
    try {
      this.draw();
    } catch (error) {
      keepUndrawn();
      reportError(error);
    }
    if (this.drawn.length > 0) callAll(this.drawn.splice(0));
  }

  private startNew(): void {
    while (this.starts.length > 0) {
      const starts = this.starts.sort(byOrder);
      this.starts = [];
      for (const component of starts) startOne(component);
    }
  }
}

function startOne(component: Component): void {
  const { life } = component;
  if (life.started || !life.running) return;
  life.started = true;
  attempt(() => component.start());
}

function takeStep(step: EachFrame, dt: number): void {
  try {
    step(dt);
  } catch (error) {
    reportError(error);
  }
}

function callAll(calls: (() => void)[]): void {
  for (const call of calls) attempt(call);
}

export const frames = new FrameLoop();
