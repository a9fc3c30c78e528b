import { LOG } from '../../base/LOG';
import type { Rec } from '../../net/schema/fields';

type Activity = Pick<Rec<'ActivityRecord'>, 'aid' | 'config'>;

/** What the server says of an activity; nothing when it cannot be read. */
export function readConfig<T>({ aid, config }: Activity): T | undefined {
  try {
    return JSON.parse(config || 'null') as T;
  } catch {
    LOG.E(`activity ${aid} has a config that cannot be read: ${config}`);
    return undefined;
  }
}

/** Rows in a list, or by their key: then in its order. */
export function rowsOfConfig<Row>(activity: Activity): Row[] {
  const rows = readConfig<Row[] | Record<string, Row>>(activity);
  return rows && typeof rows === 'object' ? Object.values(rows) : [];
}
