import { BindId } from '../../framework/ecs/Bind';
import type { Message } from '../../framework/ecs/Message';
import { IncreSync } from '../../base/IncreSync';
import type { MessageId, NameOf, Resp } from '../../net/schema/fields';
import { SyncModel, type SyncRecord } from './SyncModel';

/** Keeps its records as they come. */
export abstract class LaterSyncModel<R extends SyncRecord = SyncRecord> extends SyncModel<R> {
  declare readonly increSync: IncreSync;
  protected readonly numberFields = ['v'] as const;

  store(key: number | string, record: R): void {
    this.put(key, record);
  }
}

type ListName<I extends MessageId> = keyof Resp<NameOf<I>>;

type Entry<I extends MessageId, L extends ListName<I>> = Resp<NameOf<I>>[L] extends (infer R)[] ? R : never;

/** Names the model's records: their sync id, the message that brings them, its list, and the key of one. */
export function syncs<I extends MessageId, L extends ListName<I>>(
  increSync: IncreSync,
  mId: I,
  list: L,
  keyOf: (record: Entry<I, L>) => number | string,
) {
  return ({ prototype }: Function): void => {
    const value = function (this: LaterSyncModel, { code, sMsg }: Message<Resp<NameOf<I>> | null>): void {
      const records = (code === 0 && sMsg?.[list]) || [];
      for (const record of records as (Entry<I, L> & SyncRecord)[]) this.store(keyOf(record), record);
    };
    Object.assign(prototype, { increSync });
    BindId(mId)(prototype, '', { value });
  };
}
