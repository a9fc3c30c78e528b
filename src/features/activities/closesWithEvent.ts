import { PSC } from '../../base/PSC';
import { closesOn } from '../../framework/ecs/closesOn';
import type { EntityClass } from '../../framework/ecs/Entity';
import { GameModel } from '../../models/GameModel';
import { opensDuringEvent } from './opensDuringEvent';

/**
 * Decorates a screen that belongs to an event and closes when that event ends; `aidOf` gets the event's id.
 */
export const closesWithEvent =
  <P>(aidOf: (param: P) => number) =>
  (type: EntityClass): void => {
    opensDuringEvent(aidOf)(type);
    closesOn(
      [PSC.ActivityClose, PSC.NewActivityClose],
      ({ param }) => !GameModel.inst.MAct.getActInfoByActId(aidOf(param as P)),
    )(type);
  };
