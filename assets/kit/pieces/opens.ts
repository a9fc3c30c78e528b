import type { SysCId, SysId } from '../../../src/base/SysDefine';
import type { ClickOpenParent, ClickOptItem } from '../../../src/ui/systems/ClickOptComp';
import type { ClickOptIds } from '../../../src/ui/systems/OptDefine';
import type { AnyHandle, Value } from '../../prefab';

const SYSTEM: ClickOptIds.openSysId = 1;
const SCREEN: ClickOptIds.openSysCId = 2;
const ON_CANVAS: ClickOpenParent.Canvas = 1;

/** Names of methods of the screen with the button. */
interface Methods {
  /** Returns the parameter of the new screen. */
  param?: string;
  /** Returns whether the new screen may open. */
  condition?: string;
}

/** An entry of a `ClickOptComp`: a tap on the target opens a system, or a screen without a system. */
export function opens(
  target: AnyHandle,
  screen: SysId | SysCId,
  { param, condition }: Methods = {},
): Value<ClickOptItem> {
  return {
    target: target.node,
    ...(isSystem(screen) ? { id: SYSTEM, openSysId: screen } : { id: SCREEN, openSysCId: screen }),
    openParent: ON_CANVAS,
    ...(param && { openParam: true, genParamFuncName: param }),
    ...(condition && { openCondition: true, openConditionFuncName: condition }),
  };
}

const isSystem = (screen: SysId | SysCId): screen is SysId => screen > 0;
