import { LOG } from '../../base/LOG';
import type { Rec } from '../../net/schema/fields';

type Activity = Pick<Rec<'ActivityRecord'>, 'aid' | 'config'>;

/** The parsed configuration of an activity; undefined if it cannot be read. */
export function readConfig<T>({ aid, config }: Activity): T | undefined {
  try {
    return JSON.parse(config || 'null') as T;
  } catch {
    LOG.E(`activity ${aid} has a config that cannot be read: ${config}`);
    return undefined;
  }
}

/** The rows of a configuration, which may be an array or an object; an object's rows keep its order. */
export function rowsOfConfig<Row>(activity: Activity): Row[] {
  const rows = readConfig<Row[] | Record<string, Row>>(activity);
  return rows && typeof rows === 'object' ? Object.values(rows) : [];
}
