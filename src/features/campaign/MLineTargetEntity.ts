import { SysDefine } from '../../base/SysDefine';
import type { PassId } from '../../base/tables';
import { BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { PathDefine } from '../../framework/loader/PathDefine';
import type { MLineTargetUI } from './MLineTargetUI';

/** A list of the campaign's targets. It is empty, and no other screen leads here. */
@BindSys(SysDefine.MLineTarget)
@regClassNameSign('MLineTargetEntity')
export class MLineTargetEntity extends Entity<MLineTargetUI> {
  override prefabPath = PathDefine.uiHead.mlineAbyss.mLineTarget_prefab;
  private readonly dTargetDatas: readonly PassId[] = [];

  override onInit(): void {
    this.view.targetList.numItems = this.dTargetDatas.length;
  }
}
