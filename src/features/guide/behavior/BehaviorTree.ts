import { BAction, type IBAction } from './BAction';
import {
  Call,
  GotoSysId,
  IfElse,
  ParallelAll,
  ParallelAny,
  Sequence,
  WaitSecond,
  WaitUntil,
} from './BActions';

type Nodes = readonly (IBAction | null | undefined)[];

/**
 * A script: its nodes run one after the other. It is built, run once and thrown away.
 *
 * ```ts
 * await bTree('welcome').waitSecond(1).gotoSysId(SysDefine.S3).call(() => greet()).run();
 * ```
 */
export class Tree extends BAction {
  protected readonly kind = 'Tree';
  private step = -1;
  /** Kept after the end, so that a late `stop` still closes what the last node has opened. */
  private current: IBAction | null = null;
  private isStopped = false;

  protected act(): Promise<void> {
    const ended = this.pending();
    void this.runAll();
    return ended;
  }

  private async runAll(): Promise<void> {
    for (this.step = 0; this.step >= 0 && this.step < this.children.length; this.step++) {
      this.current = this.children[this.step]!;
      await this.current.run();
      if (this.isStopped) return;
    }
    this.end();
    this.clearChilds();
  }

  override stop(): void {
    this.step = -1;
    this.isStopped = true;
    this.current?.stop();
    this.end();
    this.clearChilds();
  }

  /** The place of the running child; -1 while none runs. */
  getStep(): number {
    return this.step;
  }

  /** Called by a running child to jump: the child after index `step` runs next. */
  setStep(step: number): this {
    this.step = Math.max(Math.min(step, this.children.length - 2), -1);
    return this;
  }

  /** Appends a node, which takes the tree's name. */
  protected append(node: IBAction): this {
    node.name = this.name;
    this.addChild(node);
    return this;
  }

  call(call: (() => unknown) | null, receiver?: unknown): this {
    return this.append(new Call().setCall(call, receiver));
  }

  sequence(...nodes: Nodes): this {
    return this.append(new Sequence().addActions(nodes));
  }

  parallelAll(...nodes: Nodes): this {
    return this.append(new ParallelAll().addActions(nodes));
  }

  parallelAny(...nodes: Nodes): this {
    return this.append(new ParallelAny().addActions(nodes));
  }

  ifElse(
    condition: (() => unknown) | null,
    onTrue: IBAction | null = null,
    onFalse: IBAction | null = null,
  ): this {
    return this.append(new IfElse().setCondition(condition).setTrueAction(onTrue).setFalseAction(onFalse));
  }

  waitSecond(seconds?: number | null): this {
    return this.append(new WaitSecond().setWaitSecond(seconds));
  }

  waitUntil(isSo: () => boolean, pause: number): this {
    return this.append(new WaitUntil(isSo, pause));
  }

  gotoSysId(sysId: number, param?: unknown): this {
    return this.append(new GotoSysId().setSysId(sysId).setParam(param));
  }
}

export const bTree = (label: string): Tree => new Tree(label);
