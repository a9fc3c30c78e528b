import { HAIR } from '../../engine';
import { EntityView } from './EntityView';

interface TickEvent {
  state: boolean;
  /** Seconds between two calls; 0: every frame. */
  interval: number;
  runTime: number;
  func: () => void;
  object: object;
}

/** A view with timers of its own, which run while its node is active. */
export class EntityTickView extends EntityView {
  private events: TickEvent[] = [];

  /** Adds a timer. Each function can have only one timer for the same object. */
  addTickEvent(func: () => void, object: object, interval = 1, runTime = 0, state = true): void {
    if (interval < 0 || this.hasTick(func, object)) return;
    this.events.push({ state, interval, runTime, func, object });
  }

  startTick(func: () => void, object: object): void {
    this.setState(func, object, true);
  }

  stopTick(func: () => void, object: object): void {
    this.setState(func, object, false);
  }

  clearTick(func: () => void, object: object): void {
    const event = this.getTickEvent(func, object);
    this.events = this.events.filter((other) => other !== event);
  }

  hasTick(func: () => void, object: object): boolean {
    return this.getTickEvent(func, object) !== null;
  }

  getTickEvent(func: () => void, object: object): TickEvent | null {
    return this.events.find((event) => event.func === func && event.object === object) ?? null;
  }

  override update(dt: number): void {
    for (const event of this.events) if (this.isOn(event)) this.run(event, dt);
  }

  override onDestroy(): void {
    this.events = [];
    super.onDestroy();
  }

  /** Whether the timer still runs: every callback may stop or clear timers. */
  private isOn(event: TickEvent): boolean {
    return event.state && this.events.includes(event);
  }

  /** Advances a timer. After a long frame, all missed calls are made. */
  private run(event: TickEvent, dt: number): void {
    const { interval } = event;
    event.runTime += dt;
    if (interval === 0) {
      event.runTime = 0;
      event.func.call(event.object);
      return;
    }
    while (event.runTime >= interval - HAIR && this.isOn(event)) {
      event.runTime -= interval;
      event.func.call(event.object);
    }
  }

  private setState(func: () => void, object: object, state: boolean): void {
    const event = this.getTickEvent(func, object);
    if (event !== null) event.state = state;
  }
}
