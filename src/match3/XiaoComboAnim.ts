import { regClassNameSign } from '../framework/ecs/classSigns';
import { Entity } from '../framework/ecs/Entity';
import { PathDefine } from '../framework/loader/PathDefine';
import type { UIXiaoCombo } from './UIXiaoCombo';

/** Shows the combo count of the last move. */
@regClassNameSign('XiaoComboAnim')
export class XiaoComboAnim extends Entity<UIXiaoCombo> {
  override prefabPath = PathDefine.xiaoCombo;
  override isOcclusion = false;

  updateData(combo: number): void {
    this.view.updateData(combo);
  }
}
