import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { PathDefine } from '../../framework/loader/PathDefine';
import type { DuelKillCombo } from './DuelKillCombo';

/** The banner of a fighter's kills, in a battle and on its result. */
@regClassNameSign('DuelKillComboEntity')
export class DuelKillComboEntity extends Entity<DuelKillCombo> {
  override prefabPath = PathDefine.killCombo;
  override isOcclusion = false;
  override isUnique = false;

  override onInit(): void {
    this.view._func = () => this.dispose();
  }

  updateData(count: number): void {
    this.view.show(count);
  }

  /** Sets whether the banner disappears when its clip has ended. */
  setFinisGone(goes: boolean): void {
    this.view._isFinishGone = goes;
  }
}
