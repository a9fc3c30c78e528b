import { PSC } from '../../base/PSC';
import { closesOn } from '../../framework/ecs/closesOn';

/** Decorator for screens above the guild's hall: closes them when the player is no longer a member. */
export const closesWithGuild = closesOn([PSC.PushLeaveArmy, PSC.PushArmyOther]);
