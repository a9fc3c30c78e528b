import { isValid, type SceneNode } from '../../engine';
import { LOG } from '../../base/LOG';

/** Writes the name of each tapped button into the log: with it the path of a step is found. */
export class GuideBtnLog {
  static isOpen = false;

  /** Hears of each tap on a button. */
  static log(node: SceneNode): void {
    if (GuideBtnLog.isOpen && isValid(node)) LOG.L('GuideBtnLog', node.name);
  }
}
