import { clock, type SceneNode, type Timer } from '../../engine';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { PathDefine } from '../../framework/loader/PathDefine';
import { StateView } from '../../ui/display/StateView';
import { DuelTimeScale } from '../engine/defs/DuelDefine';
import { DuelDesignFps } from '../engine/defs/DuelEnums';
import { DuelBaseNode } from '../figures/DuelBaseNode';
import { DuelNodePool } from '../figures/DuelNodePool';

const KEY = 'DuelBlackBgView';

/** Darkens the field behind a skill (state 0), or covers it between two matches (state 1). */
@regClassNameSign(KEY)
export class DuelBlackBgView extends DuelBaseNode {
  /** Removes the view after its time. Stopped with it, so that it cannot end the next use of the pooled view. */
  private timer: Timer | null = null;

  /** `frames` is the duration in frames of battle time; with 0, the view stays until it is removed. */
  static create(parent: SceneNode, frames = 0, state = 0): DuelBlackBgView {
    const veil = DuelNodePool.take(KEY, () => new DuelBlackBgView(PathDefine.duelPath.duelBlackBg_prefab));
    parent.addChild(veil);
    const look = veil._prefabNode?.getComponent(StateView);
    if (look) look.CurState = state;
    const milliseconds = ((frames / DuelDesignFps) * 1000) / DuelTimeScale;
    if (frames > 0) veil.timer = clock.after(milliseconds, () => veil.removeView());
    return veil;
  }

  removeView(): void {
    this.timer?.stop();
    this.timer = null;
    if (this.parent) DuelNodePool.add_obj_to_pool(KEY, this);
  }
}
