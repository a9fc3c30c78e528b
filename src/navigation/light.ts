import type { RedParent } from './RedViewTree';
import { ViewTreeMgr } from './ViewTreeMgr';

/**
 * Lights a red dot, or puts it out; a number counts what calls for it. What lies above it follows by itself. A member of a
 * family is named by its values, as are the families above it:
 *
 * ```ts
 * light(Red.keys.vip, isWaiting);
 * light(Red.keys['system{0}'], isWaiting, [SysDefine.S89]);
 * light(Red.keys['libItem{0}'], isWaiting, [id], [{ k: Red.keys.lib, values: [] }]);
 * ```
 */
export function light(
  key: number,
  isOn: boolean | number,
  values?: RedParent['values'],
  parents?: readonly RedParent[],
): void {
  const { redTree } = ViewTreeMgr.inst;
  if (values) redTree.updateFormatNodeCount(key, values, 'redOpen', isOn, parents);
  else redTree.updateNodeCount(key, 'redOpen', isOn);
}
