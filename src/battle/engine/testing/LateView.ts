import { DuelDataMgr } from '../defs/DuelDataMgr';
import { DuelTimeType } from '../defs/DuelEnums';
import { PseudoRandom } from '../defs/PseudoRandom';
import { SkillRawData } from '../defs/SkillRawData';
import type { TraceRecorder } from '../control/types';
import type { DuelReport } from '../defs/DuelReport';
import { createBattle } from '../formulas/DuelStart';
import type { DuelHeroData } from '../unit/DuelHeroData';
import type { IDuelHeroView } from '../unit/IDuelHeroView';
import type { IDuelView } from '../unit/IDuelView';
import type { ISkillAnimView } from '../unit/ISkillAnimView';

const TICK_MS = 160;

/** A clock that stands still until it is stepped. */
class StepClock {
  private now = 0;
  private order = 0;
  private readonly waiting: { at: number; order: number; action: () => void }[] = [];

  readonly schedule = (milliseconds: number, action: () => void): void => {
    this.waiting.push({ at: this.now + milliseconds, order: this.order++, action });
  };

  /** Runs the next action; false when nothing waits. */
  step(): boolean {
    if (this.waiting.length === 0) return false;
    let next = 0;
    for (let i = 1; i < this.waiting.length; i++) {
      const a = this.waiting[i];
      const b = this.waiting[next];
      if (a.at < b.at || (a.at === b.at && a.order < b.order)) next = i;
    }
    const [{ at, action }] = this.waiting.splice(next, 1);
    this.now = at;
    action();
    return true;
  }
}

/** An object on which every method can be called; only the given ones do something. */
function silent<T extends object>(methods: Partial<T>): T {
  return new Proxy(methods, { get: (target, name) => Reflect.get(target, name) ?? (() => undefined) }) as T;
}

/**
 * A battle screen without pictures that answers every wait late, after a time drawn from a generator of its own,
 * and now and then declines to show a cast.
 */
export class LateView {
  /** The result that the engine has told the screen; 0 before */
  result = 0;
  readonly clock = new StepClock();
  readonly view: IDuelView;
  private readonly random: PseudoRandom;
  private isRunning = true;

  constructor(viewSeed: number) {
    this.random = new PseudoRandom(viewSeed, 0, 100);
    this.view = silent<IDuelView>({
      addHeroView: (_record, unit) => this.later(() => this.bind(unit)),
      addDuelGuide: () => -1,
      addSkillView: (unit, target) => (this.random.next() < 10 ? null : this.castView(unit, target)),
      addYanWuTxView: (_mode, done) => this.later(done),
      assistHeroMove: (units, done) => this.walkIn(units, done),
      gameIsOver: (result) => (this.result = result),
      pushHeroAction: (action) => this.later(action),
      pvpChangeHeroMove: (_fallen, _next, done) => this.later(done),
      startRunControl: (tick) => this.tickOn(tick),
      startRunView: (isRunning) => (this.isRunning = isRunning),
    });
  }

  bind(unit: DuelHeroData): void {
    unit.setIDuelHeroViewInterface(
      silent<IDuelHeroView>({
        getHeroBloodView: () => null,
        getViewPos: () => [0, 0],
        setSkelDieActionEndCallback: (callback) => this.later(callback),
      }),
    );
  }

  private later(action: () => void): void {
    this.clock.schedule(this.random.next() * 20, action);
  }

  private tickOn(tick: () => void): void {
    this.clock.schedule(TICK_MS, () => {
      if (this.result !== 0) return;
      if (this.isRunning) tick();
      this.tickOn(tick);
    });
  }

  private walkIn(units: DuelHeroData[], done: () => void): void {
    const places = DuelDataMgr.getDuelOtherRef()?.pveAssistOverPos ?? [];
    units.forEach((unit, i) => {
      const [x, y] = places[i] ?? [0, 0];
      unit.setPos([x, y]);
      this.later(done);
    });
  }

  /** Reports the hits of a PvP cast one after another, then its end. */
  private castView(unit: DuelHeroData, target: DuelHeroData): ISkillAnimView {
    const skillId = unit._skillId;
    const hits = timelineHits(skillId);
    let onHit: ((all?: number, arrived?: number) => void) | null = null;
    let onOver: ((skillId: number, target: DuelHeroData) => void) | null = null;
    let isOver = false;
    const play = (): void => {
      const hit = hits.shift();
      if (hit) {
        onHit?.(...hit);
        this.later(play);
        return;
      }
      isOver = true;
      onOver?.(skillId, target);
    };
    this.later(play);
    return {
      isOver: () => isOver,
      setHurtOverHandler: (handler) => (onHit = handler),
      setSkillOverHandler: (handler) => (onOver = handler),
    };
  }
}

/** The arguments of each hit of a cast: the projectiles' number and index, or nothing for a blow. */
function timelineHits(skillId: number): ([] | [number, number])[] {
  const types = SkillRawData.getSkillData(skillId)?.guiSkillData?.effectType ?? [];
  const arrows = types.filter((type) => type === DuelTimeType.trajectoryEvent).length;
  if (arrows > 0) return Array.from({ length: arrows }, (_, i) => [arrows, i + 1]);
  return types.includes(DuelTimeType.hurtEvent) ? [[]] : [];
}

/** Shows a battle to its end on a `LateView`; returns the result, or 0 if the battle hangs. */
export function playLate(report: DuelReport, viewSeed: number, trace: TraceRecorder | null = null): number {
  const screen = new LateView(viewSeed);
  const { duel, start } = createBattle(report);
  duel._trace = trace;
  duel.setInterface(screen.view, screen.clock.schedule);
  for (const unit of [...duel._atkDuelHeroAry, ...duel._defDuelHeroAry]) screen.bind(unit);
  start(false);
  for (let steps = 0; steps < 1_000_000 && screen.result === 0; steps++) if (!screen.clock.step()) break;
  const result = screen.result;
  duel.removeControlData();
  return result;
}
