import { LOG } from '../../../base/LOG';
import { TreeNode } from '../../../framework/common/TreeNode';
import { BEHAVIOR_LOG } from './behaviorLog';

/** A node of a script: an action, or something to wait for. */
export interface IBAction extends TreeNode {
  /** Resolves in a later turn and never rejects; a stopped node resolves, too. */
  run(): Promise<void>;
  stop(): void;
}

/** Base class of all nodes; `name` is the label of their lines in the log. */
export abstract class BAction extends TreeNode implements IBAction {
  /** The node's kind, for the log. */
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
      // An error in one step must not stop the steps after it.
      LOG.E(`[${this.kind}] ${this.name}`, error);
    }
  }

  stop(): void {
    this.end();
  }

  protected abstract act(): Promise<void> | void;

  /** Resolves when `end` is called. */
  protected pending(): Promise<void> {
    return new Promise((resolve) => (this.resolveEnd = resolve));
  }

  protected end(): void {
    const end = this.resolveEnd;
    this.resolveEnd = null;
    end?.();
  }
}
