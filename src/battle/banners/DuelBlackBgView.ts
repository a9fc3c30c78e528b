import { clock, type SceneNode, type Timer } from '../../engine';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { PathDefine } from '../../framework/loader/PathDefine';
import { StateView } from '../../ui/display/StateView';
import { DuelTimeScale } from '../engine/defs/DuelDefine';
import { DuelDesignFps } from '../engine/defs/DuelEnums';
import { DuelBaseNode } from '../figures/DuelBaseNode';
import { DuelNodePool } from '../figures/DuelNodePool';

const KEY = 'DuelBlackBgView';

/** Darkens the field behind a skill (0), or covers it between two matches (1). */
@regClassNameSign(KEY)
export class DuelBlackBgView extends DuelBaseNode {
  /** Of this showing: it must not end the next one. */
  private timer: Timer | null = null;

  /** Stays for so many frames of battle time; without a number until it is removed. */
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
