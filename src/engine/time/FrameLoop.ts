import type { Component } from '../scene/Component';
import { forgetChanges, keepUndrawn } from '../scene/changes';
import { attempt, reportError } from '../scene/errors';
import { clock } from './Clock';
import { componentTimers } from './ComponentTimers';
import { forgetSettling, settle } from './settling';
import type { Timer } from './Timer';
import { byOrder, UpdateList } from './UpdateList';

type EachFrame = (dt: number) => void;

/** A slow display draws less often, but never skips more than this before it draws. */
const MOST_UPDATES = 4;
/** Displays are a little early or late; without this, some pictures would get no update and others two. */
const SLACK = 2;

/**
 * One frame after another: `start` of new components, `update`, timers and tweens, `lateUpdate`, drawing.
 * Game code counts frames as time, so updates come at `rate`, whatever the display does.
 */
export class FrameLoop {
  /** Draws what changed; without a screen the changes are just forgotten. */
  draw: () => void = forgetChanges;
  /** Frames so far. */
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

  /** Frames a second, also as text; broken values change nothing. */
  set rate(value: number | string) {
    const rate = Math.trunc(Number(value));
    if (!(rate > 0) || rate === this.framesPerSecond) return;
    this.framesPerSecond = rate;
    if (this.timer !== null) this.start();
  }

  /** Frames come from the clock: without a screen, and in tests. */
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

  /** Another game begins: nothing of the frames before is left. */
  restart(): void {
    this.starts = [];
    this.updated = [];
    this.drawn = [];
    componentTimers.clear();
    forgetSettling();
  }

  /** Frames come from a display: call this each time it can show a new picture, instead of `start`. */
  show(): void {
    const step = 1000 / this.framesPerSecond;
    const now = clock.now;
    this.owed = Math.min(this.owed + now - this.shown, MOST_UPDATES * step);
    this.shown = now;
    if (this.owed < step - SLACK) return;
    for (; this.owed >= step - SLACK; this.owed -= step) this.update();
    this.drawFrame();
  }

  /** Everything of a frame but the drawing. */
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

  /** Once, when the next frame's update has ended. */
  afterUpdate(call: () => void): void {
    this.updated.push(call);
  }

  /** Once, when the next frame has been drawn. */
  afterDraw(call: () => void): void {
    this.drawn.push(call);
  }

  /** For parts of the layer that move things by themselves, as tweens and clips do. */
  addStep(step: EachFrame): void {
    this.steps.push(step);
  }

  /** The layer's own: a component began to run. */
  addComponent(component: Component): void {
    if (!component.life.started) this.starts.push(component);
    if (component.update !== undefined || component.lateUpdate !== undefined) this.updates.add(component);
  }

  /** The layer's own: a component stopped running. */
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
