import { isValid, type SceneNode } from '../../engine';
import { LOG } from '../../base/LOG';

/** Writes the name of each tapped button into the log, to find the path for a step of the tutorial. */
export class GuideBtnLog {
  static isOpen = false;

  /** Called for each tap on a button. */
  static log(node: SceneNode): void {
    if (GuideBtnLog.isOpen && isValid(node)) LOG.L('GuideBtnLog', node.name);
  }
}
