import type { SceneNode } from '../../engine';
import { getDuelUINode } from '../common/uiNodes';
import { regClassNameSign } from './classSigns';
import { Sealed } from './Sealed';
import { StageEntity } from './StageEntity';

/** A layer of the canvas, as large as the view port. */
@Sealed
@regClassNameSign('UIStageEntity')
export class UIStageEntity extends StageEntity {
  override customNode(): SceneNode {
    return getDuelUINode(this.param);
  }
}
