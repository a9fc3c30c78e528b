import { storage } from '../engine/storage/storage';
import { clock } from '../engine/time/Clock';

export type Properties = Readonly<Record<string, unknown>>;

export interface TrackedEvent {
  readonly name: string;
  readonly time: number;
  readonly account: string | null;
  readonly properties: Properties;
}

const KEPT_EVENTS = 500;
const ID_BYTES = 16;

/** Keeps the run's latest events here instead of sending them anywhere: there is no receiver yet. */
export class AnalyticsClient {
  readonly events: TrackedEvent[] = [];
  userProperties: Properties = {};
  private superProperties: Properties = {};
  private account: string | null = null;

  setSuperProperties(properties: Properties): void {
    this.superProperties = { ...this.superProperties, ...properties };
  }

  /** What is there already stays. */
  userSetOnce(properties: Properties): void {
    this.userProperties = { ...properties, ...this.userProperties };
  }

  login(account: string): void {
    this.account = account;
  }

  track(name: string, properties: Properties): void {
    const all = { ...this.superProperties, ...properties };
    this.events.push({ name, time: clock.wallTime, account: this.account, properties: all });
    if (this.events.length > KEPT_EVENTS) this.events.shift();
  }

  /** Who plays, as far as that is known before a login. */
  getDistinctId(): string {
    return keptId('ta_distinctId');
  }

  getDeviceId(): string {
    return keptId('ta_deviceId');
  }
}

/** Made on the first run and the same ever after. */
function keptId(key: string): string {
  const kept = storage.get(key);
  if (kept) return kept;
  const bytes = crypto.getRandomValues(new Uint8Array(ID_BYTES));
  const id = Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
  storage.set(key, id);
  return id;
}
