import type { RedParent } from './RedViewTree';
import { ViewTreeMgr } from './ViewTreeMgr';

/**
 * Switches a red dot on or off. A number is the count of things that need attention. The dots above it follow
 * automatically. A member of a family is given by its values, and so are the families above it:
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
