import { LOG } from '../../launcher/LOG';

/** What `LOG.I` is until the log is started: it writes nothing. */
const silent = LOG.I;

/** Whether anybody reads information lines. The long ones are not put together for nobody. */
export function isInfoLogged(): boolean {
  return LOG.I !== silent;
}
