import { LOG } from '../../../base/LOG';
import { TreeNode } from '../../../framework/common/TreeNode';
import { BEHAVIOR_LOG } from './behaviorLog';

/** One thing that a script does or waits for. */
export interface IBAction extends TreeNode {
  /** Ends once, in a later turn, and never fails: also a node that was stopped just ends. */
  run(): Promise<void>;
  stop(): void;
}

/** The base of all nodes. Its name is the label under which its lines stand in the log. */
export abstract class BAction extends TreeNode implements IBAction {
  /** What the log calls it. */
  protected abstract readonly kind: string;
  private resolveEnd: (() => void) | null = null;

  override get children(): readonly IBAction[] {
    return super.children as readonly IBAction[];
  }

  async run(): Promise<void> {
    BEHAVIOR_LOG(`[${this.kind}] behavior run id::${this.name}`);
    try {
      await this.act();
    } catch (error) {
      // One broken step must not hold up all that follow.
      LOG.E(`[${this.kind}] ${this.name}`, error);
    }
  }

  stop(): void {
    this.end();
  }

  protected abstract act(): Promise<void> | void;

  /** Until `end`. */
  protected pending(): Promise<void> {
    return new Promise((resolve) => (this.resolveEnd = resolve));
  }

  protected end(): void {
    const end = this.resolveEnd;
    this.resolveEnd = null;
    end?.();
  }
}
