import { clock, type Point } from '../../../engine';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { IS_ENTITY_NULL_OR_DESTROY } from '../../../framework/ecs/isGone';
import { Entity } from '../../../framework/ecs/Entity';
import { SceneMgr } from '../../../framework/ecs/SceneMgr';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { MathchTowerHeroEntity } from './MathchTowerHeroEntity';
import { Occupant, type TowerFloor } from './TowerFloor';
import type { UIMathchTowerItem } from './UIMathchTowerItem';

/** How a fight on a floor has ended. */
export enum Fight {
  none = 0,
  lost = -1,
  won = -2,
  taken = -3,
}

/** Milliseconds from the hero's attack to the monster's fall. */
const FALLS = 1000;

/** A floor of a tower, with the figure or item on it. */
@regClassNameSign('MathchTowerItemEntity')
export class MathchTowerItemEntity extends Entity<UIMathchTowerItem, TowerFloor> {
  override prefabPath = PathDefine.uiHead.matchTower.item.mathchTowerItem_prefab;
  override isUnique = false;
  override isOcclusion = false;
  isDead = false;
  private figure: MathchTowerHeroEntity | null = null;
  private hero: MathchTowerHeroEntity | null = null;

  override onInit(): void {
    const { view, param } = this;
    const { bg, state, owner } = view;
    if (!param.isLeft) bg.node.setScale(-1, 1);
    state.CurState = Number(Boolean(param.isNpcTop));
    owner.CurState = !param.isLeft ? 1 : param.die ? 2 : 0;
    this.isDead = Boolean(param.die);
    if (!this.isDead && !param.isMy) void this.fill();
  }

  private async fill(): Promise<void> {
    const { rightNode, middleNode } = this.view;
    const place = this.param.type === Occupant.item ? middleNode : rightNode;
    this.figure = await SceneMgr.inst.activeEnv!.addEntityToParent(
      MathchTowerHeroEntity,
      this.param,
      this,
      place,
    );
  }

  /** World position of the hero on this floor. */
  get place(): Point {
    return this.view.leftNode.worldPosition;
  }

  async showMyHero(hero: TowerFloor): Promise<void> {
    const { leftNode } = this.view;
    leftNode.active = true;
    if (this.hero) return this.hero.updateData(hero);
    this.hero = await SceneMgr.inst.activeEnv!.addEntityToParent(MathchTowerHeroEntity, hero, this, leftNode);
  }

  hideMyShow(): void {
    this.view.leftNode.active = false;
  }

  /** Plays the floor's collapse and removes it. */
  async playItemDie(): Promise<void> {
    const { anim } = this.view;
    anim.play();
    await anim.done;
    if (!IS_ENTITY_NULL_OR_DESTROY(this)) this.disposeImmediately();
  }

  playBattle(): Fight {
    const { figure, hero, param } = this;
    if (!figure || !hero || figure.isDead) return Fight.none;
    if (param.type === Occupant.item) {
      hero.updateBattle(param.att);
      figure.clear();
      this.isDead = true;
      return Fight.taken;
    }
    if (param.att > hero.getBattle()) {
      figure.playSkill(0);
      hero.playDie();
      return Fight.lost;
    }
    hero.playSkill(param.att);
    clock.after(FALLS, () => IS_ENTITY_NULL_OR_DESTROY(figure) || figure.playDie());
    this.isDead = true;
    return Fight.won;
  }
}
