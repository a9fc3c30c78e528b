import { heroes } from '../server/features/heroes/heroes';
import { hintOf } from '../server/match3/finishBoard';
import { TestClient } from '../server/testing';
import { PSC } from '../src/base/PSC';
import { Ref } from '../src/base/Ref';
import { BattleStyle } from '../src/battle/engine/defs/DuelEnums';
import { RefDataMgr } from '../src/config/RefDataMgr';
import { clock } from '../src/engine';
import { XControl } from '../src/match3/board/XControl';
import { RecordType } from '../src/match3/board/XDefine';
import { getXiaoInitData, getXiaoRawStep, XiaoInitData } from '../src/match3/board/XTool';
import type { Rec } from '../src/net/schema/fields';
import type { TestNet } from './TestNet';

const SLOW = 4;
/** Seconds between two `PlayerSign` requests, as every client sends them. */
const SIGN_PERIOD = 50;
/** Seconds between two requests about a round that should have ended. */
const PATIENCE = 3;

/**
 * An opponent in matches of the merged arena: a client without screens that plays by the same messages as a
 * real one.
 */
export class MergedRival extends TestClient {
  /** Result of the rival's last match; null while it is open. */
  result: Rec<'MatchResult'> | null = null;
  private host;
  private board: XControl | null = null;
  private round!: Rec<'MatchRound'>;
  private isDone = false;
  private watched = '';
  private watchesUntil = 0;
  private sleepsUntil = 0;

  constructor(
    private readonly net: TestNet,
    private readonly next: (below: number) => number,
  ) {
    super(net.server);
    this.host = net.server;
    this.enter();
  }

  private enter(): void {
    this.login('ben');
    this.ask(PSC.PlayerSign);
  }

  get now(): number {
    return Math.floor(clock.wallTime / 1000);
  }

  search(): void {
    this.wake();
    // While the rival still watches a battle, no other match can be requested.
    if (this.board) return;
    this.result = null;
    this.ask(PSC.CompArenaMatch);
  }

  sleep(seconds: number): void {
    this.sleepsUntil = this.now + seconds;
  }

  /** Loads the page anew and returns to the running match. */
  load(): void {
    this.host = this.net.server;
    this.board = null;
    this.pushes = [];
    this.reconnect(this.host);
    this.enter();
    if (this.ask(PSC.CompArenaInfo).body!.state !== 1) return;
    const { xround } = this.ask(PSC.CompArenaReenter).body ?? {};
    if (xround) this.open(xround);
  }

  /** Called each second. */
  tick(): void {
    if (this.now < this.sleepsUntil) return;
    if (this.host !== this.net.server) this.load();
    // With the answer the server also sends everything that this client has missed.
    if (this.now % SIGN_PERIOD === 0) this.ask(PSC.PlayerSign);
    for (const { id, body } of this.pushes.splice(0)) this.hear(id, body);
    if (!this.board) return;
    if (this.watchesUntil > 0) this.watch();
    else this.play();
  }

  private wake(): void {
    this.sleepsUntil = 0;
    this.tick();
  }

  private hear(id: number, body: any): void {
    if (id === PSC.CompArenaMatchSuc && !this.board) this.open(body.xround);
    else if (id === PSC.XiaoUrl && body.baturl !== this.watched && this.watchesUntil === 0) {
      this.watched = body.baturl;
      this.watchesUntil = this.now + 5 + this.next(30);
    } else if (id === PSC.CompArenaRound && body.result) {
      this.result = body.result;
      this.board = null;
    } else if (id === PSC.CompArenaRound) this.begin(body.xround);
  }

  private open(round: Rec<'MatchRound'>): void {
    const { mapId, roundId, seeds, stepData, heros, mapSetting } = (this.round = round);
    const input = new XiaoInitData()
      .setDuelType(BattleStyle.arenaMerge)
      .setMapId(RefDataMgr.inst.getRefDic(Ref.mergeArenaMap, 'levelID')!.get(mapId)!.h2)
      .setHeroId(heroes.all(this.player).map(({ id }) => id))
      .setSeeds([...seeds])
      .setMapHero(JSON.parse(heros))
      .setMapSetting(JSON.parse(mapSetting))
      .setProcess(JSON.parse(stepData))
      .setStep(getXiaoRawStep(BattleStyle.arenaMerge, mapId, roundId));
    this.board = new XControl();
    this.board.initData(getXiaoInitData(input.toData()), false);
    this.isDone = false;
    this.watchesUntil = 0;
    const { xround } = this.ask(PSC.CompArenaAck, { roundId }).body ?? {};
    if (xround) this.begin(xround);
  }

  private begin(round: Rec<'MatchRound'>): void {
    if (!this.board || round.roundId <= this.round.roundId) return;
    this.watchesUntil = 0;
    // If the rival has slept through the round, only the previous board is left, whose time is over.
    if (round.tsp < this.now) return;
    this.round = round;
    this.isDone = false;
    this.board.resetStep(getXiaoRawStep(BattleStyle.arenaMerge, round.mapId, round.roundId));
  }

  private watch(): void {
    if (this.now < this.watchesUntil) return;
    // Waits for the next message from the server.
    this.watchesUntil = Infinity;
    this.ask(PSC.CompArenaEnd);
  }

  private play(): void {
    const { board, round } = this;
    if (this.now >= round.tsp) {
      if ((this.now - round.tsp) % PATIENCE !== 0) return;
      const { xround } = this.ask(PSC.CompArenaCheckRound, { roundId: round.roundId }).body ?? {};
      if (xround) this.begin(xround);
    } else if (!this.isDone && this.next(SLOW) === 0) this.move(board!);
  }

  private move(board: XControl): void {
    if (board.step > 0) {
      board.runLogicData([hintOf(board)]);
      this.ask(PSC.CompArenaSyncData, { stepData: JSON.stringify(board.recordProcess), step: board.step });
      return;
    }
    if (!board.logicData.runAYou) board.runLogicData([{ msgType: RecordType.runAyou, msgData: null }]);
    this.isDone = true;
    this.ask(PSC.CompArenaBat, { xiao: JSON.stringify(board.recordProcess) });
  }
}
