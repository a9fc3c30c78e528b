import { clock, type Timer } from '../../engine';
import type { Message } from '../../framework/ecs/Message';
import { GameMgr } from '../../framework/hub/GameMgr';
import { Global } from '../../framework/hub/Global';
import { BaseRedModel } from '../../navigation/BaseRedModel';
import { light } from '../../navigation/light';
import { Red } from '../../navigation/Red';
import { SystemOpen } from '../../navigation/SystemOpen';
import type { Resp } from '../../net/schema/fields';
import type { GodWarModel } from './GodWarModel';
import type { GodWarMessages } from './rules/messages';
import { sidesOf } from './rules/positions';

type Key = keyof typeof Red.keys;

interface Setup {
  sysId: number;
  ids: GodWarMessages;
  model: () => GodWarModel;
  /** The places that each part of the bracket shows. */
  areas: readonly (readonly number[])[];
  keys: Readonly<Record<'open' | 'tab' | 'guess' | 'firstGuess' | 'award', Key>>;
}

/** Milliseconds to wait before checking the guesses: replies come in groups. */
const PAUSE = 200;

/** The red dots of a god war: for a new stage, for matches not yet guessed, and for rewards of guesses. */
export abstract class GodWarRedModel extends BaseRedModel {
  /** The server's words on the dots; undefined before its first message. */
  private redPoint: number | undefined;
  private guessRed: number | undefined;
  private canGet: number | undefined;
  private check: Timer | null = null;

  constructor(private readonly setup: Setup) {
    super();
  }

  override onDestroy(): void {
    this.check?.stop();
  }

  /** Tells the server that the player has seen the new stage. */
  sendRedPoint(): void {
    if (this.redPoint !== 0) void GameMgr.inst.sendMsgToServer(this.setup.ids.redPoint);
  }

  protected take({ mId, sMsg }: Message): void {
    const { ids } = this.setup;
    switch (mId) {
      case ids.info:
        if (sMsg) this.takeInfo(sMsg);
        return;
      case ids.guess:
      case ids.guesses:
      case ids.maps:
        return this.scheduleGuesses();
      // Messages without a body mean 0.
      case ids.redPoint:
        this.redPoint = sMsg?.redpoint ?? 0;
        return this.checkOpen();
      case ids.guessRed:
        this.guessRed = sMsg?.guessRed ?? 0;
        return this.scheduleGuesses();
      case ids.award:
        if (!sMsg) return;
        this.canGet = 0;
        this.checkAward();
        Global.showRewardServeView(sMsg.adds);
    }
  }

  private takeInfo({ redpoint, isCanGet }: Resp<'GodWarInfo'>): void {
    this.redPoint = redpoint;
    this.canGet = isCanGet;
    this.checkOpen();
    this.scheduleGuesses();
    this.checkAward();
  }

  private checkOpen(): void {
    light(Red.keys[this.setup.keys.open], SystemOpen.checkSysOpen(this.setup.sysId) && this.redPoint === 1);
  }

  private checkAward(): void {
    light(Red.keys[this.setup.keys.award], this.canGet === 1);
  }

  private scheduleGuesses(): void {
    this.check?.stop();
    this.check = clock.after(PAUSE, () => this.checkGuesses());
  }

  private checkGuesses(): void {
    const { sysId, keys, areas, model } = this.setup;
    const isUnknown = !model().guess;
    light(Red.keys[keys.firstGuess], isUnknown && SystemOpen.checkSysOpen(sysId) && this.guessRed === 1);
    if (isUnknown) return;
    areas.forEach((places, area) => {
      const parents = [{ k: Red.keys[keys.tab], values: [area] }];
      for (const match of places)
        light(Red.keys[keys.guess], this.canGuess(match, places), [area, match], parents);
    });
  }

  private canGuess(match: number, places: readonly number[]): boolean {
    const war = this.setup.model();
    const sides = sidesOf(match);
    const isReady = !war.getPosMap(match) && sides.every((pos) => places.includes(pos) && war.getPosMap(pos));
    return isReady && war.isdueling === 0 && !war.guess!.some(({ pos }) => sides.includes(pos));
  }
}
