import { Label, type SceneNode } from '../../engine';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { PathDefine } from '../../framework/loader/PathDefine';
import type { Point } from '../engine/defs/rows';
import { DuelBaseNode } from '../figures/DuelBaseNode';
import { DuelNodePool } from '../figures/DuelNodePool';

const KEY = 'DuelAddPowerView';

/** Shows how much power a unit from the board adds. */
@regClassNameSign(KEY)
export class DuelAddPowerView extends DuelBaseNode {
  static create({ num, node, pos }: { num: number; node: SceneNode; pos: Point }): DuelAddPowerView {
    const view = DuelNodePool.take(KEY, () => new DuelAddPowerView(PathDefine.duelPath.duelAddPower_prefab));
    node.addChild(view);
    view.setPosition(pos[0], pos[1]);
    const label = view._prefabNode?.find('Label')?.getComponent(Label);
    if (label) label.text = `+${num}`;
    void view.play('duelAddPower').then(() => DuelNodePool.add_obj_to_pool(KEY, view));
    return view;
  }
}
