import { PSC } from '../../../base/PSC';
import { closesOn } from '../../../framework/ecs/closesOn';
import type { Entity } from '../../../framework/ecs/Entity';
import { GameModel } from '../../../models/GameModel';

/** Decorator for screens about some of the player's stones: closes them when one is sold, converted or consumed. */
export const closesWithStone = <E extends Entity>(stidsOf: (screen: E) => readonly number[]) =>
  closesOn([PSC.stoneSell, PSC.stonetrans, PSC.stoneLevelup], (screen) =>
    stidsOf(screen as E).some((stid) => !GameModel.inst.MHeroStone.getStoneData(stid)),
  );
