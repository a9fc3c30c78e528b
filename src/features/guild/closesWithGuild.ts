import { PSC } from '../../base/PSC';
import { closesOn } from '../../framework/ecs/closesOn';

/** On a screen above the guild's hall: it closes when the player is no member any more. */
export const closesWithGuild = closesOn([PSC.PushLeaveArmy, PSC.PushArmyOther]);
