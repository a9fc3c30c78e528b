import { HttpCall } from '../engine/net/HttpCall';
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
const DEVICE_KEY = 'ta_deviceId';
/** Milliseconds during which events are collected, to be sent together */
const COLLECT_TIME = 1000;
const RETRY_PAUSE = 10_000;

/** Sends events to a receiver. Without one, only keeps the latest events of this run. */
export class AnalyticsClient {
  /** Events that the receiver does not have yet */
  events: TrackedEvent[] = [];
  userProperties: Properties = {};
  private superProperties: Properties = {};
  private account: string | null = null;
  private readonly isNewDevice = !storage.get(DEVICE_KEY);
  /** True from the first waiting event until the receiver has accepted all events */
  private isSending = false;

  constructor(
    private readonly appId: string,
    private readonly endpoint?: string,
  ) {}

  /** From now on, also reports when the page is shown, hidden or has an error. */
  start(): void {
    if (typeof document === 'undefined') return;
    if (this.isNewDevice) this.track('app_install');
    this.track('app_show');
    document.addEventListener('visibilitychange', () =>
      this.track(document.hidden ? 'app_hide' : 'app_show'),
    );
    // Only the first error of a run: later ones often follow from it.
    window.addEventListener('error', ({ message }) => this.track('app_crash', { message }), { once: true });
  }

  setSuperProperties(properties: Properties): void {
    this.superProperties = { ...this.superProperties, ...properties };
  }

  /** Adds properties, but never replaces existing ones. */
  userSetOnce(properties: Properties): void {
    this.userProperties = { ...properties, ...this.userProperties };
  }

  login(account: string): void {
    this.account = account;
  }

  track(name: string, properties: Properties = {}): void {
    const all = { ...this.superProperties, ...properties };
    this.events.push({ name, time: clock.wallTime, account: this.account, properties: all });
    if (this.events.length > KEPT_EVENTS) this.events.shift();
    if (this.endpoint && !this.isSending) void this.send(this.endpoint);
  }

  /** The id of the player before a login; kept on the device */
  getDistinctId(): string {
    return keptId('ta_distinctId');
  }

  getDeviceId(): string {
    return keptId(DEVICE_KEY);
  }

  private async send(address: string): Promise<void> {
    this.isSending = true;
    await clock.sleep(COLLECT_TIME);
    while (this.events.length > 0) {
      const sent = new Set(this.events);
      const body = JSON.stringify({ appId: this.appId, user: this.userProperties, events: [...sent] });
      // With any other type, browsers would first ask the receiver for permission.
      const header = ['content-type', 'text/plain'] as const;
      const end = await new HttpCall({ method: 'POST', address, header, body }).end;
      if (end.kind === 'done' && end.status === 200)
        this.events = this.events.filter((one) => !sent.has(one));
      else await clock.sleep(RETRY_PAUSE);
    }
    this.isSending = false;
  }
}

/** Returns an id that is created at the first run and then stays the same. */
function keptId(key: string): string {
  const kept = storage.get(key);
  if (kept) return kept;
  const bytes = crypto.getRandomValues(new Uint8Array(ID_BYTES));
  const id = Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
  storage.set(key, id);
  return id;
}
