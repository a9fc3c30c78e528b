import { PSC } from '../../base/PSC';
import { closesOn } from '../../framework/ecs/closesOn';
import { GameModel } from '../../models/GameModel';

/** On a screen that belongs to an event, which its parameter names: it closes when that has ended. */
export const closesWithEvent = <P>(aidOf: (param: P) => number) =>
  closesOn(
    [PSC.ActivityClose, PSC.NewActivityClose],
    ({ param }) => !GameModel.inst.MAct.getActInfoByActId(aidOf(param as P)),
  );
