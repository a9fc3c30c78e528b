import { Camera, Canvas, Clear, Color, Layer, SceneNode } from '../../engine';
import { getFullScreenUINode } from '../common/uiNodes';
import { managers } from '../managers';
import { regClassNameSign } from './classSigns';
import { UI_CAMERA_PRIORITY } from './EcsTools';
import { Sealed } from './Sealed';
import { StageEntity } from './StageEntity';
import { TouchBlockListener } from './TouchBlockListener';

/** The stage of all screens, with the camera that draws them. */
@Sealed
@regClassNameSign('CanvasStageEntity')
export class CanvasStageEntity extends StageEntity {
  override customNode(): SceneNode {
    const node = getFullScreenUINode(this.param);
    const canvas = node.addComponent(Canvas);
    if (managers.ScreenAdapter) node.addComponent(managers.ScreenAdapter);
    canvas.camera = addCamera(node);
    return node;
  }

  override onInit(): void {
    TouchBlockListener.__DEBUG_RUN__(this.node);
  }
}

function addCamera(canvas: SceneNode): Camera {
  const node = new SceneNode('Camera');
  node.setPosition(0, 0, 1000);
  canvas.addChild(node);
  const camera = node.addComponent(Camera);
  camera.priority = UI_CAMERA_PRIORITY;
  camera.visibility = Layer.UI_2D | Layer.UI_3D | Layer.FIRST_USER;
  camera.clear = Clear.DEPTH;
  camera.clearColor = Color.BLACK;
  return camera;
}
