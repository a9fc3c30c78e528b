import { PSC } from '../../base/PSC';
import { closesOn } from '../../framework/ecs/closesOn';
import { GameModel } from '../../models/GameModel';

/**
 * Decorates a screen that belongs to an event and closes when that event ends; `aidOf` gets the event's id.
 */
export const closesWithEvent = <P>(aidOf: (param: P) => number) =>
  closesOn(
    [PSC.ActivityClose, PSC.NewActivityClose],
    ({ param }) => !GameModel.inst.MAct.getActInfoByActId(aidOf(param as P)),
  );
