import { SceneNode } from '../../engine';
import { regClassNameSign } from './classSigns';
import { Sealed } from './Sealed';
import { StageEntity } from './StageEntity';

/** The stage `ST_World` and its layer. */
@Sealed
@regClassNameSign('NormalStageEntity')
export class NormalStageEntity extends StageEntity {
  override customNode(): SceneNode {
    return new SceneNode(this.param);
  }
}
