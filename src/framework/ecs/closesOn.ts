import { BindIdArray } from './Bind';
import type { Entity, EntityClass } from './Entity';
import type { Message } from './Message';

/**
 * Class decorator: closes the screen when one of these messages arrives and `isOver` returns true. `isOver` must
 * check the current state, not the message, because a hidden screen receives only the last message of each id.
 */
export function closesOn(mIds: readonly number[], isOver: (screen: Entity) => boolean = () => true) {
  return (type: EntityClass): void => {
    function value(this: Entity, { code }: Message): void {
      if (!code && isOver(this)) this.dispose();
    }
    const { prototype } = type as unknown as { prototype: object };
    BindIdArray(mIds)(prototype, '', { value });
  };
}
