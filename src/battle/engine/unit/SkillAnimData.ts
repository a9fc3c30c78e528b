import { LOG } from '../../../base/LOG';
import type { PetData } from '../control/types';
import { BattleMode, DuelTimeType } from '../defs/DuelEnums';
import { type DuelPools, ScreenDuelPools } from '../defs/DuelPools';
import { type CastEvent, CastTimeline } from './CastTimeline';
import { removeAt } from '../defs/removeAt';
import type { DuelHeroData } from './DuelHeroData';
import type { HitReport } from './HitReport';
import type { ISkillAnimView } from './ISkillAnimView';
import { TrajectorySkill } from './TrajectorySkill';

type HitHandler = (report: HitReport) => void;
type OverHandler = (skillId: number, target: DuelHeroData) => void;

/**
 * One cast of a skill: plays the skill's timeline in engine ticks, flies its projectiles, and reports hits and end.
 *
 * Use: `initData`, `setPlaySkillOverHandler`, `setSkillAnimViewInterface`, `playSkill`; in PvE then `moveView` and
 * `attackIsOver` every tick until that is true.
 */
export class SkillAnimData {
  _skillId = 0;
  _heroObj!: DuelHeroData;
  _targetObj!: DuelHeroData;
  _battleModel: BattleMode = BattleMode.pve;
  /** Field units that a projectile flies in a tick. */
  _moveDis = 0;
  _skillTrajectoryObjAry: TrajectorySkill[] = [];
  /** Projectiles of the whole timeline; 0 until the first has arrived. */
  _trajectoryAllNum = 0;
  /** Projectiles that have arrived. */
  _trajectoryNum = 0;
  /** The cast has made its last hit, and the engine no longer needs it. */
  _isAtkAccess = false;
  _handler: HitHandler | null = null;
  _playTxOverHandler: OverHandler | null = null;
  _petData: PetData | null = null;
  /** Passed on with each hit. */
  _skillHurtNum = 0;
  _ISkillAnimView: ISkillAnimView | null = null;

  private timeline = CastTimeline.of(0);
  /** -1 in a turned fight, where projectiles start on the other side of their caster. */
  private direction: 1 | -1 = 1;
  private tick = 0;
  /** The next event to fire. */
  private eventIndex = 0;

  constructor(private readonly pools: DuelPools = ScreenDuelPools) {}

  /** Begins a new cast; nothing remains of the one that a pooled object played before. */
  initData(
    caster: DuelHeroData,
    target: DuelHeroData,
    skillId: number,
    battleMode: BattleMode,
    handler: HitHandler | null,
    _unused?: unknown,
    petData?: PetData | null,
    direction: 1 | -1 = 1,
  ): void {
    this.direction = direction;
    this._heroObj = caster;
    this._targetObj = target;
    this._skillId = skillId;
    this._battleModel = battleMode;
    this._handler = handler;
    this._petData = petData ?? null;
    this._playTxOverHandler = null;
    this._ISkillAnimView = null;
    if (this._skillTrajectoryObjAry.length > 0) this._skillTrajectoryObjAry = [];
    this._trajectoryAllNum = 0;
    this._trajectoryNum = 0;
    this._isAtkAccess = false;
    this.timeline = CastTimeline.of(skillId);
    this._moveDis = this.timeline.speed;
    this.tick = 0;
    this.eventIndex = 0;
  }

  /** Keeps a number for the reports of hits; 0 changes nothing. */
  setSkillHurtNum(hurtNum: number): void {
    if (hurtNum) this._skillHurtNum = hurtNum;
  }

  setPlaySkillOverHandler(handler: OverHandler): void {
    this._playTxOverHandler = handler;
  }

  /** Binds the view, if there is one. The view then reports the end, and in PvP also the hits. */
  setSkillAnimViewInterface(view: ISkillAnimView | null | undefined): void {
    if (!view) return;
    this._ISkillAnimView = view;
    if (this._playTxOverHandler) view.setSkillOverHandler(this._playTxOverHandler);
    if (this._battleModel !== BattleMode.pvp) return;
    view.setHurtOverHandler((trajectoryAllNum, trajectoryNum) =>
      this.attackTargetSucce(trajectoryAllNum, trajectoryNum),
    );
  }

  /** Starts the cast. A pet's cast, and in PvP one without a view, strikes at once. */
  playSkill(callback?: (() => void) | null, petData?: PetData | null): void {
    if (this._battleModel === BattleMode.pvp) {
      if (this._ISkillAnimView) return;
      callback?.();
      this.strikeAtOnce();
    } else if (petData) {
      this.strikeAtOnce();
    }
  }

  /** One engine tick of a PvE cast. */
  moveView(): void {
    if (this._battleModel === BattleMode.pvp) return;
    this.tick++;
    const events = this.timeline.eventsByTick;
    while (this.eventIndex < events.length && events[this.eventIndex].tick <= this.tick) {
      this.fire(events[this.eventIndex++]);
    }
    if (this._skillTrajectoryObjAry.length > 0) this.moveTrajectories();
  }

  /**
   * Whether the engine is done with the cast, which then returns to the pool. Call it once a tick, and drop the cast on
   * true.
   */
  attackIsOver(): boolean {
    if (!this._isAtkAccess) return false;
    this._skillHurtNum = 0;
    this.pools.casts.push(this);
    return true;
  }

  /** Reports a hit; with projectiles, their number and how many have arrived. Only the last one ends the attack. */
  attackTargetSucce(trajectoryAllNum = 0, trajectoryNum = 0): void {
    if (trajectoryAllNum === 0 || trajectoryNum === 0 || trajectoryAllNum === trajectoryNum)
      this._isAtkAccess = true;
    this._handler?.({
      heroObj: this._heroObj,
      targetObj: this._targetObj,
      skillId: this._skillId,
      skillHurtNum: this._skillHurtNum,
      trajectoryAllNum,
      trajectoryNum,
      multipleInjuries: this.timeline.multipleInjuries,
      petData: this._petData,
    });
  }

  getHasEffectAllNum(): number {
    return this.timeline.multipleInjuries;
  }

  /** Whether every projectile of the timeline has arrived. */
  isLastTrajectory(): boolean {
    this._trajectoryAllNum = this.timeline.trajectoryNum;
    return this._trajectoryNum === this._trajectoryAllNum;
  }

  twoPointDistance(x1: number, y1: number, x2: number, y2: number): number {
    const dx = x2 - x1;
    const dy = y2 - y1;
    return Math.sqrt(dx * dx + dy * dy);
  }

  private fire(event: CastEvent): void {
    switch (event.type) {
      case DuelTimeType.trajectoryEvent:
        this.launch(event);
        break;
      case DuelTimeType.hurtEvent:
        this.attackTargetSucce();
        break;
      case DuelTimeType.overEvent:
        if (this.timeline.canHit) this.reportEnd();
        else this.endWithoutHit();
    }
  }

  private launch({ offset }: CastEvent): void {
    const pos = this._heroObj._pos;
    this._skillTrajectoryObjAry.push(
      new TrajectorySkill(pos[0] + this.direction * offset[0], pos[1] + offset[1]),
    );
  }

  private moveTrajectories(): void {
    const flying = this._skillTrajectoryObjAry;
    const speed = this._moveDis;
    for (let i = 0; i < flying.length; i++) {
      const projectile = flying[i];
      const [x, y] = this._targetObj._pos;
      const distance = this.twoPointDistance(projectile._x, projectile._y, x, y);
      if (speed > 0 && Math.floor(distance) > speed) {
        projectile._x += (speed * (x - projectile._x)) / distance;
        projectile._y += (speed * (y - projectile._y)) / distance;
      } else {
        removeAt(flying, i); // the next projectile misses this move: replays depend on it
        if (this.arrive()) this.reportEnd();
      }
    }
  }

  /** A projectile strikes; returns true for the last one. */
  private arrive(): boolean {
    this._trajectoryNum++;
    const isLast = this.isLastTrajectory();
    this.attackTargetSucce(this._trajectoryAllNum, this._trajectoryNum);
    return isLast;
  }

  /** Performs the hits of the timeline at once, up to and including the first one without a projectile. */
  private strikeAtOnce(): void {
    if (!this.timeline.canHit) return this.endWithoutHit();
    for (const { type } of this.timeline.events) {
      if (type === DuelTimeType.trajectoryEvent) this.arrive();
      if (type !== DuelTimeType.hurtEvent) continue;
      this.attackTargetSucce(this._trajectoryAllNum, this._trajectoryNum);
      break;
    }
    this._isAtkAccess = true;
    this.reportEnd();
  }

  private endWithoutHit(): void {
    if (this._isAtkAccess) return;
    LOG.W('SkillAnimData.playSkill', { skillId: this._skillId });
    this._isAtkAccess = true;
    this.reportEnd();
  }

  /** Reports the end, once per cast. If there is a view, the view reports it instead. */
  private reportEnd(): void {
    if (this._ISkillAnimView) return;
    const handler = this._playTxOverHandler;
    this._playTxOverHandler = null;
    handler?.(this._skillId, this._targetObj);
  }
}
