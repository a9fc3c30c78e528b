import { SysDefine } from '../../base/SysDefine';
import { Label } from '../../engine';
import { BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { PathDefine } from '../../framework/loader/PathDefine';
import { closesWithEvent } from '../activities/closesWithEvent';
import type { EggUnionAtkRecordView } from './EggUnionAtkRecordView';

interface Records {
  /** The event that they belong to. */
  aid: number;
  title: string;
  records: readonly string[];
}

/** Shows lines of text under a title: the records of attacks, or of draws. */
@BindSys(SysDefine.EggUnionAtkRecord)
@BindSys(SysDefine.CrossEggUnionAtkRecord)
@closesWithEvent(({ aid }: Records) => aid)
@regClassNameSign('EggUnionAtkRecordEntity')
export class EggUnionAtkRecordEntity extends Entity<EggUnionAtkRecordView, Records> {
  override prefabPath = PathDefine.uiHead.eggUnion.eggUnionAtkRecord_prefab;

  override onInit(): void {
    const { view, param } = this;
    view.setTitle(param.title);
    view.list.renderEvent = (row, i) => (row.getComponent(Label)!.text = param.records[i]!);
  }

  override onEnter(): void {
    this.view.list.numItems = this.param.records?.length ?? 0;
  }
}
