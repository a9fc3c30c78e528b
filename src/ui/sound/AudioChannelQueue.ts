import { type AudioClip, type AudioSource, clock, frames, isValid, type Timer } from '../../engine';
import { Singleton } from '../../framework/ecs/Singleton';
import { LOG } from '../../base/LOG';
import { AudioChannel } from './AudioDefine';

enum AudioAction {
  PLAY = 0,
  STOP = 1,
}

interface Play {
  readonly action: AudioAction.PLAY;
  readonly channel: AudioChannel;
  readonly clip: AudioClip;
  readonly volume: number;
  readonly loop: boolean;
}
interface Stop {
  readonly action: AudioAction.STOP;
  readonly channel: AudioChannel;
}

const CHANNEL_TAGS = { [AudioChannel.MUSIC_BG]: '背景音乐', [AudioChannel.MUSIC_EV]: '环境音乐' };
const ACTION_TAGS = { [AudioAction.PLAY]: '播放', [AudioAction.STOP]: '停止' };

/** Milliseconds between two steps. */
const STEP = 100;

/** Starts and stops music, one step at a time. If a channel gets several requests, the last one counts. */
export class AudioChannelQueue extends Singleton<AudioChannelQueue>() {
  /** Music that begins meanwhile, such as a clip that has loaded late, waits for `AudioMgr.resumeMusic`. */
  isMusicPaused = false;
  private readonly _sourceMap = new Map<AudioChannel, AudioSource>();
  private _eventList: (Play | Stop)[] = [];
  /** Channels whose clip is set and that start in the next frame. */
  private readonly _starting = new Set<AudioChannel>();
  /** Where each loop was left, in seconds. It goes on there when it is played again. */
  private readonly left = new Map<AudioClip, number>();
  private _timeId: Timer | null = null;

  addSource(channel: AudioChannel, source: AudioSource): void {
    this._sourceMap.set(channel, source);
    this._timeId ??= this.nextStep();
  }

  play(clip: AudioClip, channel: AudioChannel, volume: number, loop: boolean): void {
    this.request(
      channel,
      { action: AudioAction.STOP, channel },
      { action: AudioAction.PLAY, channel, clip, volume, loop },
    );
  }

  stop(channel: AudioChannel): void {
    this.request(channel, { action: AudioAction.STOP, channel });
  }

  /** Drops all waiting requests for the channel, so that its current music continues. */
  keep(channel: AudioChannel): void {
    this._eventList = this._eventList.filter((event) => event.channel !== channel);
  }

  /** Whether nothing plays on the channel and nothing is about to start. */
  isSilent(channel: AudioChannel): boolean {
    const waits = this._starting.has(channel) || this._eventList.some((event) => event.channel === channel);
    return !waits && !this._sourceMap.get(channel)?.playing;
  }

  override onDestroyInstance(): void {
    this._timeId?.stop();
    this._timeId = null;
    this._sourceMap.clear();
    this._eventList = [];
  }

  private request(channel: AudioChannel, ...events: (Play | Stop)[]): void {
    this.keep(channel);
    this._eventList.push(...events);
    LOG.L(`[${CHANNEL_TAGS[channel]}]:${ACTION_TAGS[events.at(-1)!.action]}`);
  }

  private nextStep(): Timer {
    return clock.after(STEP, () => {
      this._timeId = this.nextStep();
      this.step();
    });
  }

  private step(): void {
    for (const { channel, action } of this._eventList)
      LOG.L(`总事件：${AudioChannel[channel]}| 执行动作:${AudioAction[action]}`);
    const event = this._eventList.shift();
    if (!event) return;
    LOG.L(`执行事件[${CHANNEL_TAGS[event.channel]}]:${ACTION_TAGS[event.action]}`);
    const source = this._sourceMap.get(event.channel);
    if (!source) return;
    if (event.action === AudioAction.PLAY) this.start(source, event);
    else this.end(source, event);
  }

  private start(source: AudioSource, { clip, channel, volume, loop }: Play): void {
    if (!isValid(clip)) return;
    source.clip = clip;
    source.loop = loop;
    source.volume = volume;
    if (loop) source.time = this.left.get(clip) ?? 0;
    this._starting.add(channel);
    frames.afterUpdate(() => {
      this._starting.delete(channel);
      if (!isValid(source) || (this.isMusicPaused && channel === AudioChannel.MUSIC_BG)) return;
      source.play();
      LOG.L(`[${CHANNEL_TAGS[channel]}]执行播放:${clock.wallTime}`);
    });
  }

  private end(source: AudioSource, { channel }: Stop): void {
    if (source.clip && source.loop) this.left.set(source.clip, source.time);
    if (source.playing) {
      source.stop();
      LOG.L(`[${CHANNEL_TAGS[channel]}]执行停止:${clock.wallTime}`);
    }
    // Forgets the clip, so that the same music can be started again.
    source.clip = null;
  }
}
