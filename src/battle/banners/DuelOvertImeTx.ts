import type { SceneNode } from '../../engine';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { effectPath } from '../battleResources';
import { DuelBaseNode } from '../figures/DuelBaseNode';
import { DuelNodePool } from '../figures/DuelNodePool';

const KEY = 'DuelOvertImeTx';

/** PvP: says that two fighters have reached the round limit. */
@regClassNameSign(KEY)
export class DuelOvertImeTx extends DuelBaseNode {
  static create(parent: SceneNode, done?: () => void): DuelOvertImeTx {
    const banner = DuelNodePool.take(KEY, () => new DuelOvertImeTx(effectPath('overtime')));
    parent.addChild(banner);
    void banner.play('overtime').then(() => {
      done?.();
      DuelNodePool.add_obj_to_pool(KEY, banner);
    });
    return banner;
  }
}
