import { clock, type Timer, Vec2 } from '../../../engine';
import { Utils } from '../../../framework/common/Utils';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import { GuideEvent, GuideEventId } from '../../../framework/hub/GuideEvent';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { centreOf } from './centreOf';
import type { GuideMaskView } from './GuideMaskView';

export interface MaskParam {
  /** Path to the target node. */
  nodeUrls: readonly string[];
  radius?: number;
  /** Seconds until the hole has shrunk to the target. */
  duration?: number;
  feather?: number;
  /** Milliseconds until the mask then disappears. */
  delayHide?: number;
}

/** Radius of a hole that leaves the whole screen clear. */
const OPEN = 1000;

/** Darkens all but the target for a moment, whenever a touch has missed it. */
@regClassNameSign('GuideMaskEntity')
export class GuideMaskEntity extends Entity<GuideMaskView, MaskParam> {
  override prefabPath = PathDefine.uiHead.guide.guideMask_prefab;
  override isUnique = false;
  override isOcclusion = false;
  private hiding: Timer | null = null;

  override onInit(): void {
    this.view.holloOut.circle(Vec2.ZERO, OPEN, this.param.feather ?? 5);
    GuideEvent.inst.addNotify(GuideEventId.ReShowHollow, this.show, this);
  }

  private readonly show = (): void => {
    const { nodeUrls, radius = 100, duration = 0, feather = 5, delayHide } = this.param;
    const { holloOut } = this.view;
    holloOut.node.active = true;
    const target = Utils.getNodeFromTop(...nodeUrls);
    if (target === null) return;
    const centre = holloOut.node.toLocal(centreOf(target));
    if (duration <= 0) holloOut.circle(centre, radius, feather);
    else {
      holloOut.circle(Vec2.ZERO, OPEN, feather);
      void holloOut.circleTo(duration, centre, radius, feather);
    }
    if (delayHide === undefined) return;
    this.hiding?.stop();
    this.hiding = clock.after(delayHide + duration * 1000, () => (holloOut.node.active = false));
  };

  override onDestroy(): void {
    this.hiding?.stop();
    GuideEvent.inst.removeNotify(GuideEventId.ReShowHollow, this);
  }
}
