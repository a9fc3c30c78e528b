import {
  type Color,
  component,
  isValid,
  type SceneNode,
  Skeleton,
  SkeletonData,
  type Slot,
  type TrackEntry,
  type Vec2,
} from '../../engine';
import { ActionName, SkinName } from '../../battle/engine/defs/DuelEnums';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { LOG } from '../../base/LOG';
import { type Figure, findFigure, SkeletonType, spinePath } from './figures';
import { WeaponSlots } from './WeaponSlots';

declare global {
  interface Components {
    SkeletonComponent: SkeletonComponent;
  }
}

/** Shows a hero or a pet on a node that has a `Skeleton`: `view.boss.createSkel(picId)`. */
@component('SkeletonComponent')
export class SkeletonComponent extends BaseComponent {
  skeleton: Skeleton | null = null;

  private skeletonName = '';
  private type = SkeletonType.Hero;
  /** The display data of the last hero. */
  private hero: Figure | null = null;
  private action: string = ActionName.stand;
  private scale: readonly [x: number, y: number] | null = null;
  private weapons: WeaponSlots | null = null;
  private completed: ((entry: TrackEntry) => void) | null = null;
  /** Counts requests, so that a figure that loads after a newer request is dropped. */
  private wishes = 0;

  override onLoad(): void {
    this.find();
  }

  /** Shows a figure by the `picId` of its row; 0 changes nothing. If called several times, the last call counts. */
  async createSkel(id: number, type = SkeletonType.Hero): Promise<void> {
    this.wishes++;
    this.type = type;
    if (!id) return;
    const figure = findFigure(id, type);
    if (type === SkeletonType.Hero) this.hero = figure;
    await this.show(figure?.name ?? '', figure?.path ?? '');
  }

  /** Shows a figure by the name of its skeleton. */
  async createSkelByName(name: string): Promise<void> {
    this.wishes++;
    if (name) await this.show(name, spinePath(name));
  }

  private async show(name: string, path: string): Promise<void> {
    const wish = this.wishes;
    this.skeletonName = name;
    const data = path ? await this._load(path, SkeletonData) : null;
    const skeleton = this.find();
    if (wish !== this.wishes || !skeleton) return;
    // Shows the removed signs of a weapon again: the same data may be used for the next figure.
    this.updateHeroWeapon(true);
    this.weapons = null;
    skeleton.data = data ?? null;
    if (!data) return;
    this.node.active = true;
    if (this.type === SkeletonType.Hero) this.dressHero(skeleton);
  }

  private dressHero(skeleton: Skeleton): void {
    const { scale = 1, weapons = [] } = this.hero ?? {};
    this.setScale(...(this.scale ?? [scale, scale]));
    this.setSkin(SkinName.skin01);
    this.weapons = new WeaponSlots(skeleton, weapons);
    this.updateHeroWeapon(false);
    this.scheduleOnce(this.begin);
  }

  private readonly begin = (): void => void this.setAnimation(0, this.action, true);

  private find(): Skeleton | null {
    if (!isValid(this.skeleton)) this.skeleton = isValid(this) ? this.node.getComponent(Skeleton) : null;
    return this.skeleton;
  }

  get skelName(): string {
    return this.skeletonName;
  }

  /** The actions of the current figure, by name. */
  get actionNameMap(): SkeletonData['animations'] | undefined {
    return this.find()?.data?.animations;
  }

  /** The action with which a hero starts. */
  setDefaultAnimationName(name: string): void {
    this.action = name;
  }

  /** Starts an action, unless it is a loop that already runs. Returns null if nothing has changed. */
  setAnimation(track: number, name: string, loop: boolean): TrackEntry | null {
    const skeleton = this.find();
    if (!skeleton?.data) return null;
    if (!skeleton.data.animations.has(name)) {
      LOG.E(`骨骼报错:${this.skeletonName} Skelname:${name}`);
      return null;
    }
    return loop && skeleton.animationOn() === name ? null : skeleton.setAnimation(track, name, loop);
  }

  addAnimation(track: number, name: string, loop: boolean, delay?: number): TrackEntry | null {
    return this.find()?.addAnimation(track, name, loop, delay) ?? null;
  }

  clearTracks(): void {
    this.find()?.clearTracks();
  }

  setTimeScale(scale: number): void {
    if (this.find()) this.skeleton!.timeScale = scale;
  }

  setPause(paused: boolean): void {
    if (this.find()) this.skeleton!.paused = paused;
  }

  setColor(color: Color): void {
    if (this.find()) this.skeleton!.color = color;
  }

  /** `listener` is called at the end of every action, for a loop at the end of each round. */
  setCompleteListener(listener: (entry: TrackEntry) => void): void {
    this.clearCompleteListener();
    this.completed = listener;
    this.find()?.events.on('complete', listener, this);
  }

  clearCompleteListener(): void {
    if (this.completed) this.find()?.events.off('complete', this.completed, this);
    this.completed = null;
  }

  /** Changes nothing when the figure has no such skin. */
  setSkin(name: string): void {
    this.find()?.setSkin(name);
  }

  /** Also applies to figures that are shown later. */
  setScale(x: number, y: number): void {
    this.scale = [x, y];
    this.node.setScale(x, y);
  }

  getScale(): Vec2 {
    return this.node.scale;
  }

  getSkelView(): SceneNode {
    return this.node;
  }

  getSlotByName(name: string): Slot | null {
    return this.find()?.slot(name) ?? null;
  }

  /** Shows or hides the signs on a hero that he wears a weapon. */
  updateHeroWeapon(show: boolean): void {
    this.weapons?.show(show);
  }
}
