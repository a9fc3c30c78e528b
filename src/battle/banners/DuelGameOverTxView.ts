import type { SceneNode } from '../../engine';
import { PathDefine } from '../../framework/loader/PathDefine';
import type { Point } from '../engine/defs/rows';
import { DuelBaseNode } from '../figures/DuelBaseNode';

/** So far from the middle its word is still whole. */
const REACH = 220;

/** The last blow of a battle. */
export class DuelGameOverTxView extends DuelBaseNode {
  static async show(parent: SceneNode, [x, y]: Point): Promise<void> {
    const banner = new DuelGameOverTxView(PathDefine.uiHead.duel.killLastTx_prefab);
    parent.addChild(banner);
    banner.setPosition(Math.min(Math.max(x, -REACH), REACH), y);
    await banner.play('killtx');
    banner.destroy();
  }
}
