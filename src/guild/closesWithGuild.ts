import { PSC } from '../base/PSC';
import { BindIdArray } from '../framework/ecs/Bind';
import type { Entity, EntityClass } from '../framework/ecs/Entity';
import type { Message } from '../framework/ecs/Message';

/** On a screen above the guild's hall: it closes when the player is no member any more. */
export function closesWithGuild(type: EntityClass): void {
  const close = {
    value(this: Entity, { code }: Message): void {
      if (code === 0) this.dispose();
    },
  };
  const prototype = (type as unknown as { prototype: object }).prototype;
  BindIdArray([PSC.PushLeaveArmy, PSC.PushArmyOther])(prototype, '_onGuildLeft', close as never);
}
