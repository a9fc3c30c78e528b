import type { SceneNode } from '../../engine';
import { PathDefine } from '../../framework/loader/PathDefine';
import type { Point } from '../engine/defs/rows';
import { DuelBaseNode } from '../figures/DuelBaseNode';

/** Greatest distance from the middle at which the banner's text is still fully visible */
const REACH = 220;

/** The banner for the last blow of a battle */
export class DuelGameOverTxView extends DuelBaseNode {
  static async show(parent: SceneNode, [x, y]: Point): Promise<void> {
    const banner = new DuelGameOverTxView(PathDefine.uiHead.duel.killLastTx_prefab);
    parent.addChild(banner);
    banner.setPosition(Math.min(Math.max(x, -REACH), REACH), y);
    await banner.play('killtx');
    banner.destroy();
  }
}
