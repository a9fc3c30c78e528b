import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import { PathDefine } from '../../../framework/loader/PathDefine';
import type { TowerFloor } from './TowerFloor';
import type { UIMathchTowerPart } from './UIMathchTowerPart';

/** The lowest part of a tower. */
@regClassNameSign('MathchTowerBottomEntity')
export class MathchTowerBottomEntity extends Entity<UIMathchTowerPart, TowerFloor> {
  override prefabPath = PathDefine.uiHead.matchTower.item.mathchTowerBottom_prefab;
  override isUnique = false;
  override isOcclusion = false;

  override onInit(): void {
    this.view.owner.CurState = this.param.isLeft ? 0 : 1;
  }
}
