import { BindIdArray } from './Bind';
import type { Entity, EntityClass } from './Entity';
import type { Message } from './Message';

/**
 * On a screen: it closes with what it belongs to, as one of these messages tells. Of several that came while it was hidden it
 * hears the last one only: `isOver` looks how things stand, not what the message says.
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
