import { component, frames, type Point, type SceneNode } from '../engine';
import { regClassNameSign } from '../framework/ecs/classSigns';
import { Entity } from '../framework/ecs/Entity';
import { EntityView } from '../framework/ecs/EntityView';
import { PathDefine } from '../framework/loader/PathDefine';

declare global {
  interface Components {
    UIXiaoFinger: UIXiaoFinger;
  }
}

export enum MsgTypeFingerTip {
  /** The arrow has reached its target: the area of the given points lights up. */
  ShowDrawLineArea = 0,
  ShowTipAnimEnd = 1,
}

export type FingerHandler = (message: [kind: MsgTypeFingerTip, points?: readonly Point[]]) => void;

@component('UIXiaoFinger')
export class UIXiaoFinger extends EntityView {
  /** The arrow, which grows from start to target. */
  jtNode!: SceneNode;
  fingerNode!: SceneNode;
  /** Parent of arrow and finger, rotated towards the target. */
  parentNode!: SceneNode;
  onStep: (() => void) | null = null;

  override update(): void {
    this.onStep?.();
  }
}

/** Arrows longer than this take `LONG_TIME` seconds to grow, others `SHORT_TIME`. */
const LONG = 350;
const SHORT_TIME = 0.6;
const LONG_TIME = 1;
const FADE = 1;
/** How often the arrow is shown. */
const ROUNDS = 2;

/** Shows a move: an arrow grows from start to target, fades out, and repeats. */
@regClassNameSign('FingerTipEntity')
export class FingerTipEntity extends Entity<UIXiaoFinger, FingerHandler | null | undefined> {
  override prefabPath = PathDefine.fingerTip;
  override isUnique = false;
  override isOcclusion = false;
  private distance = 0;
  private playing = false;
  private showNum = 0;
  private hasSent = false;
  private points: readonly Point[] = [];
  private arrowClock = 0;
  private arrowTime = SHORT_TIME;
  /** Seconds since the arrow began to fade; -1 when it does not fade. */
  private fadeClock = -1;

  override onInit(): void {
    this.view.onStep = () => this.step();
  }

  override onEnable(): void {
    this.stopRepeatPlayAnim();
  }

  /** `points` are sent back with `ShowDrawLineArea` when the arrow arrives. */
  updatePos(start: Point, end: Point, points: readonly Point[] = []): void {
    const { node, view } = this;
    const [x, y] = [end.x - start.x, end.y - start.y];
    node.active = true;
    this.points = points;
    this.distance = Math.hypot(x, y);
    this.arrowTime = this.distance > LONG ? LONG_TIME : SHORT_TIME;
    const angle = (Math.atan2(y, x) * 180) / Math.PI;
    view.parentNode.angle = angle;
    view.fingerNode.angle = angle === 135 ? -90 : -angle;
    this.playAnim();
  }

  playAnim(): void {
    this.showNum = 1;
    this.begin();
  }

  /** Sets which round is running. Below 0 the arrow repeats until it is stopped. */
  setAnimNum(count: number): void {
    this.showNum = count;
  }

  updateXiaoData(points: readonly Point[]): void {
    this.param?.([MsgTypeFingerTip.ShowDrawLineArea, points]);
  }

  stopRepeatPlayAnim(): void {
    this.node.active = false;
    this.playing = false;
  }

  private begin(): void {
    this.fadeClock = -1;
    this.node.opacity = 255;
    this.view.jtNode.width = 0;
    this.arrowClock = frames.dt;
    this.playing = true;
  }

  private step(): void {
    if (!this.playing) return;
    this.arrowClock += frames.dt;
    if (this.arrowClock < this.arrowTime) {
      this.view.jtNode.width = (this.distance * this.arrowClock) / this.arrowTime;
      this.hasSent = false;
      return;
    }
    if (this.fadeClock < 0) this.fadeClock = frames.dt;
    if (!this.hasSent) {
      this.hasSent = true;
      this.updateXiaoData(this.points);
    }
    this.fadeClock += frames.dt;
    if (this.fadeClock < FADE) this.node.opacity = 255 * (1 - this.fadeClock / FADE);
    else this.endRound();
  }

  private endRound(): void {
    if (this.showNum >= ROUNDS) {
      this.playing = false;
      this.param?.([MsgTypeFingerTip.ShowTipAnimEnd]);
      return;
    }
    if (this.showNum >= 0) this.showNum++;
    this.begin();
  }
}
