import { PSC } from '../../base/PSC';
import { closesOn } from '../../framework/ecs/closesOn';
import { GameModel } from '../../models/GameModel';

/**
 * Decorates a screen that belongs to an event and closes when that event ends; `aidOf` gets the event's id, or
 * undefined while the screen belongs to none.
 */
export const closesWithEvent = <P>(aidOf: (param: P) => number | undefined) =>
  closesOn([PSC.ActivityClose, PSC.NewActivityClose], ({ param }) => {
    const aid = aidOf(param as P);
    return aid !== undefined && !GameModel.inst.MAct.getActInfoByActId(aid);
  });
