import { clock, Color, component, type SceneNode, type Sprite, type TrackEntry } from '../engine';
import { ActionName } from '../battle/engine/defs/DuelEnums';
import { regClassNameSign } from '../framework/ecs/classSigns';
import { Entity } from '../framework/ecs/Entity';
import { EntityTickView } from '../framework/ecs/EntityTickView';
import { SceneMgr } from '../framework/ecs/SceneMgr';
import { HelperManager } from '../ui/helpers/HelperManager';
import { PathDefine } from '../framework/loader/PathDefine';
import { findFigure } from '../ui/skeleton/figures';
import { SkeletonEventType, SkeletonType, SkeletonView } from '../ui/skeleton/SkeletonView';
import { isHeroId } from './board/XDefine';
import { cellScale, showPicture } from './boardPictures';
import { XiaoData } from './XiaoData';

declare global {
  interface Components {
    UIXiaoHeroImage: UIXiaoHeroImage;
  }
}

/** The magnify animation grows to this scale, by `POP_STEP` per frame of 16 ms. */
const POP = 1.4;
const POP_STEP = 0.02;
const FRAME = 0.016;
/** Size of the cell, in pixels, for which the organs' figures are made. */
const ORGAN_CELL = 160;

const hundredths = (value: number): number => Math.floor(value * 100) / 100;

@component('UIXiaoHeroImage')
export class UIXiaoHeroImage extends EntityTickView {
  heroIcon!: Sprite;
  /** Parent of an organ's animated figure. */
  heroSkelton!: SceneNode;

  private _animScale = POP;
  private _baseScale = 1;
  private _topScale = POP;
  private _curScale = 1;
  private _tempTime = POP_STEP;
  private _playing = false;
  /** Called each frame; set by the entity. */
  onStep: (() => void) | null = null;

  override onLoad(): void {
    const scale = cellScale(this.node);
    this.node.scale = scale;
    // An organ's figure already scales itself to the cell.
    const figure = this.heroSkelton;
    figure.scale = figure.scale.x / scale;
    this._baseScale = hundredths(scale);
    this._topScale = hundredths(scale * this._animScale);
  }

  playMagnify(): void {
    this._curScale = this._baseScale;
    this._tempTime = POP_STEP;
    this._playing = true;
  }

  override update(dt: number): void {
    this.onStep?.();
    if (!this._playing) return;
    const scale = this._curScale + this._tempTime * (dt === 0 ? 1 : dt / FRAME);
    this._curScale = Math.min(Math.max(scale, this._baseScale), this._topScale);
    if (scale >= this._topScale) this._tempTime = -POP_STEP;
    else if (scale <= this._baseScale) {
      this._playing = false;
      this._tempTime = POP_STEP;
    }
    this.node.scale = this._curScale;
  }
}

/** A value that swings between two limits over time. */
class Loop {
  play = false;
  private addState = true;
  private stime = 0;

  constructor(
    private readonly startData: number,
    private readonly endData: number,
    /** Change of the value in `runTime` milliseconds. */
    private readonly speed: number,
    private readonly runTime: number,
    private readonly func: (value: number) => void,
  ) {}

  start(rising: boolean): void {
    this.play = true;
    this.turn(rising);
  }

  step(): void {
    if (!this.play) return;
    const way = (Math.max(0, clock.now - this.stime) / this.runTime) * this.speed;
    const value = this.addState ? this.startData + way : this.endData - way;
    if (value >= this.endData && this.addState) this.turn(false);
    else if (value <= this.startData && !this.addState) this.turn(true);
    this.func(Math.min(Math.max(value, this.startData), this.endData));
  }

  private turn(rising: boolean): void {
    this.addState = rising;
    this.stime = clock.now;
  }
}

export interface HeroImageData {
  heroId: number;
  /** Called when an organ's skill animation has ended. */
  handler?: (() => void) | null;
}

/** The picture of a piece: a hero's head, which seems to breathe, or an organ's animated figure. */
@regClassNameSign('XiaoHeroImageEntity')
export class XiaoHeroImageEntity extends Entity<UIXiaoHeroImage, HeroImageData> {
  override prefabPath = PathDefine.heroImageView;
  override isUnique = false;
  override isOcclusion = false;
  heroId = 0;
  private handler: (() => void) | null = null;
  private skeleton: SkeletonView | null = null;
  /** Rises with each new piece, so that a figure that finishes loading too late is discarded. */
  private wish = 0;
  private readonly breath = new Loop(1, 1.1, 0.1, 1000, (scale) =>
    this.view.heroIcon.node.setScale(1, scale),
  );
  private readonly flicker = new Loop(10, 255, 255, 3000, (alpha) => this.fade(alpha));

  override onInit(): void {
    this.breath.start(true);
    this.view.onStep = () => {
      this.flicker.step();
      this.breath.step();
    };
    this.initData(this.param);
  }

  initData({ heroId, handler }: HeroImageData): void {
    const isOrgan = !isHeroId(heroId);
    const isSameOrgan = isOrgan && heroId === this.heroId && this.skeleton !== null;
    this.heroId = heroId;
    this.handler = handler ?? null;
    this.view.heroIcon.node.scale = 1;
    showPicture(this.view.heroIcon, this, isOrgan ? null : HelperManager.XiaoXiao.getHeroUrl(heroId));
    if (isSameOrgan) return this.stand();
    this.removeSkeleton();
    if (isOrgan) void this.addSkeleton(heroId);
    else if (!this.breath.play) this.breath.start(true);
  }

  /**
   * Plays the organ's skill animation. Returns false when there is
   * none, so that the caller does not wait for its end.
   */
  playToolSkill(): boolean {
    return this.skeleton?.enforceSetAnimation(0, ActionName.skill, false) ?? false;
  }

  playMagnifyAnim(): void {
    this.view.playMagnify();
  }

  /** Makes the picture flicker until `stopFlickerAnim`. */
  playFlickerAnim(): void {
    this.flicker.start(false);
  }

  stopFlickerAnim(): void {
    this.flicker.play = false;
    this.fade(255);
  }

  private async addSkeleton(heroId: number): Promise<void> {
    this.breath.play = false;
    const wish = this.wish;
    if (!findFigure(heroId, SkeletonType.Tool)) return;
    const skeleton = await SceneMgr.inst.activeEnv!.addEntityToParent(
      SkeletonView,
      {
        heroId,
        skeType: SkeletonType.Tool,
        isStopStand: true,
        func: ([type, entry]) => this.hear(type, entry),
      },
      this,
      this.view.heroSkelton,
    );
    if (!skeleton) return;
    if (this.destroyed || wish !== this.wish) return skeleton.disposeImmediately();
    this.skeleton = skeleton;
    const scale = XiaoData.GridWidth / ORGAN_CELL;
    skeleton.setScale(scale, scale);
    this.stand();
  }

  private removeSkeleton(): void {
    this.wish++;
    if (this.skeleton && !this.skeleton.destroyed) this.skeleton.disposeImmediately();
    this.skeleton = null;
  }

  private hear(type: SkeletonEventType, { name }: TrackEntry): void {
    if (type !== SkeletonEventType.complete || name !== ActionName.skill) return;
    this.stand();
    this.handler?.();
  }

  private stand(): void {
    this.skeleton?.enforceSetAnimation(0, ActionName.stand, true);
  }

  private fade(alpha: number): void {
    const colour = new Color(255, 255, 255, Math.round(alpha));
    if (this.skeleton) this.skeleton.setColor(colour);
    else this.view.heroIcon.color = colour;
  }
}
