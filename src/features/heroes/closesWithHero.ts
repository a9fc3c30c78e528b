import { PSC } from '../../base/PSC';
import { closesOn } from '../../framework/ecs/closesOn';
import type { Entity } from '../../framework/ecs/Entity';
import { GameModel } from '../../models/GameModel';

/** Decorator for screens about one of the player's heroes: closes them when he leaves. */
export const closesWithHero = <E extends Entity>(eidOf: (screen: E) => number | undefined) =>
  closesOn([PSC.deleteHero], (screen) => {
    const eid = eidOf(screen as E) ?? 0;
    return eid > 0 && !GameModel.inst.MHero.hasHero(eid);
  });
