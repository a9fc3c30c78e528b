import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { PathDefine } from '../../framework/loader/PathDefine';
import { cellScale } from '../boardPictures';

/** Marks the cell that a developer edits. */
@regClassNameSign('DemoSeclectEntity')
export class DemoSeclectEntity extends Entity {
  override prefabPath = PathDefine.uiHead.tysys.animSelect.animSelect_prefab;
  override isOcclusion = false;

  override onInit(): void {
    this.node.scale = cellScale(this.node);
  }
}
