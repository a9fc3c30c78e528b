import { isValid, type SceneNode, type Vec2 } from '../../../engine';
import { Bundle } from '../../../engine/bundles';
import { Utils } from '../../../framework/common/Utils';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import { regInterfaceSign } from '../../../framework/ecs/interfaceSigns';
import { Tick } from '../../../framework/ecs/Tick';
import { PathDefine } from '../../../framework/loader/PathDefine';
import type { GuideFingerView } from './GuideFingerView';

/** Name of the hand's animation; near an edge the hand reaches out from the middle of the screen. */
export const fingerAt = (x: number, y: number, isNearEdge: boolean): string =>
  isNearEdge ? `guideFinger${x < 0 ? 'Right' : 'Left'}${y < 0 ? 'Top' : 'Bot'}` : 'guideFingerLeftBot';

/** A hand that taps on the target and follows it. */
@regInterfaceSign('IS_IUpdate')
@regClassNameSign('GuideFingerEntity')
export class GuideFingerEntity extends Entity<GuideFingerView, { targetNode: SceneNode | null }> {
  override prefabPath = PathDefine.uiHead.guide.guideFinger_prefab;
  override isUnique = false;
  override isOcclusion = false;
  private at: Vec2 | null = null;
  private clip = '';

  override onLoadBefore(): void {
    this.addResInfo(PathDefine.txHead.head, Bundle);
  }

  override onInit(): void {
    this.view.bgNode.active = false;
    if (!isValid(this.param.targetNode)) return;
    this.update();
    Tick.scheduleOnce(this, this.tap);
    Tick.schedule(this, this.tapAgain, this.view.interval);
  }

  private readonly tap = (): void => this.view.fingerAni.play(this.clip);
  private readonly tapAgain = (): void => this.tap();

  update(): void {
    const { targetNode } = this.param;
    if (!isValid(targetNode)) return;
    const { worldPosition, width, height, anchorX, anchorY } = targetNode;
    if (this.at?.equals(worldPosition)) return;
    this.at = worldPosition;
    this.node.worldPosition = worldPosition.plus({ x: (0.5 - anchorX) * width, y: (0.5 - anchorY) * height });
    this.clip = this.choose();
  }

  private choose(): string {
    const { x, y } = this.node;
    const { canvasWidDis, canvasHgtDis } = this.view;
    const { width, height } = Utils.getCanvasSize();
    const isNear =
      Math.abs(Math.abs(x) - width / 2) <= canvasWidDis || Math.abs(Math.abs(y) - height / 2) <= canvasHgtDis;
    return fingerAt(x, y, isNear);
  }
}
