import { clock, type Timer } from '../../../engine';
import { Goto } from '../../../navigation/GotoSystem';
import { SystemOpen } from '../../../navigation/SystemOpen';
import { BAction, type IBAction } from './BAction';
import { BEHAVIOR_WARN } from './behaviorLog';

/* Nodes for any script. Groups and trees run only once: at the end they drop their children. */

type Nodes = readonly (IBAction | null | undefined)[];

/** Calls a function, and waits if it returns a promise. */
export class Call extends BAction {
  protected readonly kind = 'Call';
  private call: (() => unknown) | null = null;

  setCall(call: (() => unknown) | null, receiver?: unknown): this {
    this.call = call && (() => call.call(receiver));
    return this;
  }

  protected async act(): Promise<void> {
    await this.call?.();
  }

  override stop(): void {}
}

abstract class Group extends BAction {
  addActions(nodes: Nodes): this {
    for (const node of nodes) if (node) this.addChild(node);
    return this;
  }

  protected override end(): void {
    this.clearChilds();
    super.end();
  }

  override stop(): void {
    for (const node of [...this.children]) node.stop();
    this.end();
  }
}

/** Runs its nodes one after the other. */
export class Sequence extends Group {
  protected readonly kind = 'Sequence';
  private isStopped = false;
  private current: IBAction | null = null;

  protected act(): Promise<void> {
    const ended = this.pending();
    void this.runAll();
    return ended;
  }

  private async runAll(): Promise<void> {
    for (const node of [...this.children]) {
      if (this.isStopped) return;
      this.current = node;
      await node.run();
    }
    this.end();
  }

  override stop(): void {
    this.isStopped = true;
    this.current?.stop();
    this.end();
  }
}

/** Runs its nodes at the same time and ends with the last one. */
export class ParallelAll extends Group {
  protected readonly kind = 'ParallelAll';

  protected act(): Promise<void> {
    const ended = this.pending();
    void Promise.all([...this.children].map((node) => node.run())).then(() => this.end());
    return ended;
  }
}

/** Runs its nodes at the same time and ends with the first one; without nodes it never ends. */
export class ParallelAny extends Group {
  protected readonly kind = 'ParallelAny';

  protected act(): Promise<void> {
    const ended = this.pending();
    void Promise.race([...this.children].map((node) => node.run())).then(() => this.stop());
    return ended;
  }
}

/** Evaluates a condition at its start and runs one of two branches. */
export class IfElse extends BAction {
  protected readonly kind = 'IfElse';
  private condition: (() => unknown) | null = null;
  private true: IBAction | null = null;
  private false: IBAction | null = null;
  private running: IBAction | null = null;

  setCondition(condition: (() => unknown) | null): this {
    this.condition = condition;
    return this;
  }

  setTrueAction(node: IBAction | null): this {
    this.true = node;
    return this;
  }

  setFalseAction(node: IBAction | null): this {
    this.false = node;
    return this;
  }

  protected act(): Promise<void> | void {
    const answer = this.condition?.();
    if (answer === true) this.running = this.true;
    else if (answer === false) this.running = this.false;
    if (this.running === null) return undefined;
    const ended = this.pending();
    void this.running.run().then(() => this.finish());
    return ended;
  }

  private finish(): void {
    this.running = this.true = this.false = null;
    this.end();
  }

  override stop(): void {
    const running = this.running;
    this.finish();
    running?.stop();
  }
}

/** Creates its node only when it runs: building a long script at once would block the game. */
export class Later extends BAction {
  protected readonly kind = 'Later';
  private made: IBAction | null = null;

  constructor(private readonly make: () => IBAction) {
    super();
  }

  protected act(): Promise<void> {
    this.made = this.make();
    return this.made.run();
  }

  override stop(): void {
    this.made?.stop();
  }
}

export class WaitSecond extends BAction {
  protected readonly kind = 'WaitSecond';
  private seconds = 0;
  private timer: Timer | null = null;

  setWaitSecond(seconds?: number | null): this {
    this.seconds = seconds ?? 0;
    return this;
  }

  protected act(): Promise<void> {
    const ended = this.pending();
    this.timer = clock.after(this.seconds * 1000, () => this.end());
    return ended;
  }

  override stop(): void {
    this.timer?.stop();
    this.timer = null;
    this.end();
  }
}

/** Repeats a check until it is true, the first time after one pause. */
export class WaitUntil extends BAction {
  protected readonly kind = 'WaitUntil';
  private timer: Timer | null = null;

  constructor(
    private readonly isSo: () => boolean,
    /** Milliseconds between two questions. */
    private readonly pause: number,
  ) {
    super();
  }

  protected act(): Promise<void> {
    const ended = this.pending();
    this.timer = clock.every(this.pause, () => this.isSo() && this.stop());
    return ended;
  }

  override stop(): void {
    this.timer?.stop();
    this.timer = null;
    this.end();
  }
}

/** Opens a system's screen if the system is open to the player. */
export class GotoSysId extends BAction {
  protected readonly kind = 'GotoSysId';
  private sysId = 0;
  private param: unknown;

  setSysId(sysId: number): this {
    this.sysId = sysId;
    return this;
  }

  setParam(param: unknown): this {
    this.param = param;
    return this;
  }

  protected async act(): Promise<void> {
    if (SystemOpen.checkSysOpen(this.sysId)) await Goto.gotoSys(this.sysId, this.param);
    else BEHAVIOR_WARN(`[GotoSysId] behavior ${this.sysId} 未开放`);
  }

  override stop(): void {}
}
