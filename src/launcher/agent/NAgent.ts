import { page } from '../page';
import { type ADListener, type AgentHandler, answerOf, type IAgent, type PayRecord } from './IAgent';
import { payInfoOf } from './payInfoOf';
import { loadFeature } from './loadFeature';

const TO_SHELL = 'game';
const TO_GAME = 'shell';
enum ADStage {
  Loaded = 1,
  Opened,
  Failed,
}

type Answer = { eventId: number; code: number; type?: ADStage };

/** The native shells on Android and iOS. Each request is an event, and its answer carries the same id. */
export class NAgent implements IAgent {
  private _eventId = 0;
  /** Never emptied: an advertisement answers several times. */
  private readonly _promiseMap = new Map<number, [AgentHandler | null]>();

  constructor(private readonly bridge = page.nativeBridge) {
    this.bridge?.listen(TO_GAME, (text) => this.receive(text));
  }

  init(): Promise<string> {
    return this.ask('init');
  }

  login(done: AgentHandler): void {
    this.send('login', {}, done);
  }

  openAccount(done: AgentHandler): void {
    done(0, answerOf(0));
  }

  recharge(done: AgentHandler, record: PayRecord): void {
    const { productDesc = '', cpChannel, orderId } = record;
    this.send('recharge', { payInfo: { ...payInfoOf(record), productDesc, cpChannel, orderId } }, done);
  }

  submit(record: object): void {
    this.send('submit', record, null);
  }

  initAD(ids: object): void {
    this.send('initAD', ids, null);
  }

  openAD(request: object, opened: ADListener, loaded: ADListener, failed: ADListener): Promise<string> {
    const stages = { [ADStage.Loaded]: loaded, [ADStage.Opened]: opened, [ADStage.Failed]: failed };
    return new Promise((resolve) => {
      this.send('openAD', request, (_code, text) => {
        const answer = JSON.parse(text) as Answer;
        const stage = stages[answer.type!];
        if (stage) stage(answer);
        else resolve(text);
      });
    });
  }

  initSwitch(): Promise<string> {
    return this.ask('initSwitch');
  }

  xCopy(copyText: string): void {
    this.send('xCopy', { copyText });
  }

  install(url: string): void {
    this.send('install', { url });
  }

  clearup(): void {
    this.send('clearup');
  }

  setFrameRate(frameRate: string): void {
    this.send('setFrameRate', { frameRate });
  }

  expansionInterface(key: string, arg: unknown): Promise<string> {
    return this.ask('expansionInterface', { key, arg });
  }

  checkPermissions(data: string): Promise<string> {
    return this.ask('checkPermission', { data });
  }

  async share(): Promise<string> {
    return answerOf(0);
  }

  vibrateShort(): void {}

  gc(): void {}

  onBeShareListener(): void {}

  loadSubPackage(_request: object, progress: () => void): Promise<boolean> {
    return loadFeature(progress);
  }

  private ask(eventName: string, members: object = {}): Promise<string> {
    return new Promise((resolve) => this.send(eventName, members, (_code, text) => resolve(text)));
  }

  /** Sends an event. Without a handler, no answer is expected. */
  private send(eventName: string, members: object = {}, handler?: AgentHandler | null): void {
    const eventId = this._eventId++;
    if (handler !== undefined) this._promiseMap.set(eventId, [handler]);
    this.bridge?.send(TO_SHELL, JSON.stringify({ eventId, eventName, ...members }));
  }

  private receive(text: string): void {
    const { eventId, code } = JSON.parse(text) as Answer;
    this._promiseMap.get(eventId)?.[0]?.(code, text);
  }
}
