import { type Point, randomInt, type Tween, tween } from '../engine';
import { regClassNameSign } from '../framework/ecs/classSigns';
import { Entity } from '../framework/ecs/Entity';
import { PathDefine } from '../framework/loader/PathDefine';
import { deepClone } from './board/XDefine';
import { GetMiddlePoint, XiaoAnimData, XiaoAnimManager, XiaoAnimType } from './XiaoAnimManager';
import type { XiaoHeroImageEntity } from './XiaoHeroImageEntity';
import { XiaoPoolManager } from './XiaoPoolManager';

/** A piece that flies to the fight. All of this data, also additional fields, is passed to the handler on landing. */
export interface FlyHeroData {
  heroId: number;
  handler?: ((data: any) => void) | null;
  scale?: number;
  [more: string]: unknown;
}

/** Seconds for one rotation. */
const TURN = 0.2;
/** Seconds that the piece rests after landing. */
const REST = 0.08;
const SIZE = 0.8;

/** A piece on its way from the board to the fight. */
@regClassNameSign('XiaoFlyHeroEntity')
export class XiaoFlyHeroEntity extends Entity {
  override prefabPath = PathDefine.flyHeroView;
  override isUnique = false;
  override isOcclusion = false;
  private data!: FlyHeroData;
  private image: XiaoHeroImageEntity | null = null;
  private spin: Tween<object> | null = null;

  override onInit(): void {
    this.initData(this.param);
  }

  initData(data: FlyHeroData): void {
    this.data = data;
    const hero = this.node.find('hero')!;
    const pool = XiaoPoolManager.inst;
    pool.removeXiaoHeroImageEntity(this.image);
    for (const child of [...hero.children]) child.destroy();
    this.image = pool.addXiaoHeroImageEntity({ heroId: data.heroId, handler: null }, this, hero);
    hero.scale = (data.scale ?? 1) * SIZE;
  }

  /** Flies to `target` in an arc. `angle` bends the arc, in degrees; -1 picks a random side. */
  moveHero(target: Point, duration = 0, rotate = false, angle = -1): void {
    this.turn(rotate);
    const from = this.node.position;
    const bend = angle === -1 ? (randomInt(-45, 45) > 0 ? 45 : -45) : angle;
    XiaoAnimManager.inst.AddXiaoAnimData(
      new XiaoAnimData({
        animObj: this,
        action: () => this.land(),
        startPos: from,
        endPos: target,
        controlPos: GetMiddlePoint(from, target, bend, 0.5),
        duration,
        endWaitTime: REST,
        FuncId: XiaoAnimType.FlyBeziers,
        customData: 'flyHero',
      }),
    );
  }

  override onDestroy(): void {
    this.spin?.stop();
  }

  /** Shows the piece either rotating or in its bubble. */
  private turn(on: boolean): void {
    this.spin?.stop();
    this.spin = null;
    const hero = this.node.find('hero')!;
    hero.angle = 0;
    const bubble = this.node.find('bg');
    if (bubble) bubble.active = !on;
    if (on) this.spin = tween(hero).by(TURN, { angle: 360 }).repeat().start();
  }

  private land(): void {
    const { handler } = this.data;
    const landed = deepClone(this.data);
    if (!this.destroyed) XiaoPoolManager.inst.removeFlyHeroEntity(this);
    handler?.(landed);
  }
}
