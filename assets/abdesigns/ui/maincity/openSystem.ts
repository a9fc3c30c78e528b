import type { SysId } from '../../../../src/base/SysDefine';
import type { ClickOpenParent, ClickOptItem } from '../../../../src/ui/systems/ClickOptComp';
import type { ClickOptIds } from '../../../../src/ui/systems/OptDefine';
import type { AnyHandle, Value } from '../../../prefab';

const OPEN: ClickOptIds.openSysId = 1;
const ON_CANVAS: ClickOpenParent.Canvas = 1;

/** An entry of a `ClickOptComp`: a tap opens a system, unless the screen's method named `condition` returns false. */
export function openSystem(target: AnyHandle, openSysId: SysId, condition?: string): Value<ClickOptItem> {
  const item = { target: target.node, id: OPEN, openSysId, openParent: ON_CANVAS };
  return condition ? { ...item, openCondition: true, openConditionFuncName: condition } : item;
}
