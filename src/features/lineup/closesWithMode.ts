import { PSC } from '../../base/PSC';
import { closesOn } from '../../framework/ecs/closesOn';
import { MsgDefine } from '../../framework/ecs/MsgDefine';
import { SystemOpen } from '../../navigation/SystemOpen';

/** Decorates a screen with the teams of a system: it closes when that system does, as nothing can be saved then. */
export const closesWithMode = closesOn(
  [PSC.ActivityClose, PSC.NewActivityClose, MsgDefine.arenaMergeClose],
  ({ param }) => {
    const { sysId } = param as { sysId?: number };
    return sysId !== undefined && !SystemOpen.checkSysOpen(sysId);
  },
);
