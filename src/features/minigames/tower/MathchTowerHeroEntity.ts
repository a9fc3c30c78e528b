import { clock, isValid } from '../../../engine';
import { format } from '../../../framework/common/format';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { IS_ENTITY_NULL_OR_DESTROY } from '../../../framework/ecs/isGone';
import { Entity } from '../../../framework/ecs/Entity';
import { SceneMgr } from '../../../framework/ecs/SceneMgr';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { SkeletonView } from '../../../ui/skeleton/SkeletonView';
import { Occupant, type TowerFloor } from './TowerFloor';
import type { UIMathchTowerHero } from './UIMathchTowerHero';

enum Look {
  monster = 0,
  item = 1,
  hero = 2,
}

const TRACK = 0;
const BLOW = 'attack_1';
/** Milliseconds for an attack, or until a defeated figure has fallen. */
const ACT = 1500;

/** The hero, a monster or an item on a floor, with its strength. */
@regClassNameSign('MathchTowerHeroEntity')
export class MathchTowerHeroEntity extends Entity<UIMathchTowerHero, TowerFloor> {
  override prefabPath = PathDefine.uiHead.matchTower.item.mathchTowerHero_prefab;
  override isUnique = false;
  override isOcclusion = false;
  private skeleton: SkeletonView | null = null;
  private shownId = 0;
  /** An attack that was started before the figure had loaded. */
  private waiting: (() => void) | null = null;
  isDead = false;

  override onInit(): void {
    this.updateData(this.param);
  }

  updateData(floor: TowerFloor): void {
    this.param = floor;
    const { view } = this;
    const isItem = floor.type === Occupant.item;
    view.state.CurState = isItem ? Look.item : floor.isMy ? Look.hero : Look.monster;
    view.battleNum = floor.att;
    view.battle.text = isItem ? `+${floor.att}` : String(floor.att);
    view.upAnim.active = false;
    if (isItem) void view.toolDef.url(this, format(PathDefine.equipIcon, `equip_${floor.showId}`));
    else void this.stand(floor);
  }

  /** Shows the figure; those in the right tower look to the left. */
  private async stand({ showId, isLeft }: TowerFloor): Promise<void> {
    const { npc } = this.view;
    npc.setScale(isLeft ? Math.abs(npc.scaleX) : -Math.abs(npc.scaleX), npc.scaleY);
    if (this.shownId === showId) return;
    this.shownId = showId;
    this.skeleton?.dispose();
    this.skeleton = null;
    const skeleton = await SceneMgr.inst.activeEnv!.addEntityToParent(
      SkeletonView,
      { heroId: showId },
      this,
      npc,
    );
    if (IS_ENTITY_NULL_OR_DESTROY(this) || this.shownId !== showId) return skeleton?.dispose();
    this.skeleton = skeleton;
    this.waiting?.();
    this.waiting = null;
  }

  /** Plays an attack, then adds the gain to the strength, even if the figure still loads: the next fight needs it. */
  playSkill(gain: number): void {
    const strike = (): void => {
      this.skeleton?.enforceSetAnimation(TRACK, BLOW, false);
      this.skeleton?.addAnimation(TRACK, 'stand', true);
    };
    if (this.skeleton) strike();
    else this.waiting = strike;
    this.later(() => this.updateBattle(gain));
  }

  updateBattle(gain: number): void {
    if (gain === 0) return;
    const { param, view } = this;
    param.att += gain;
    view.battle.text = String(param.att);
    void this.shine();
  }

  private async shine(): Promise<void> {
    const { upAnim, anim } = this.view;
    upAnim.active = true;
    anim.play();
    await anim.done;
    if (isValid(upAnim)) upAnim.active = false;
  }

  playDie(): void {
    this.isDead = true;
    this.skeleton?.enforceSetAnimation(TRACK, 'die', false);
    this.later(() => this.clear());
  }

  /** Removes the figure. */
  clear(): void {
    this.isDead = true;
    this.skeleton?.dispose();
    this.skeleton = null;
    this.shownId = 0;
    this.node.active = false;
  }

  getBattle(): number {
    return this.view.battleNum;
  }

  private later(work: () => void): void {
    clock.after(ACT, () => IS_ENTITY_NULL_OR_DESTROY(this) || work());
  }
}
