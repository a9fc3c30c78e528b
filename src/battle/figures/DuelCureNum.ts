import { Label, type SceneNode } from '../../engine';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { PathDefine } from '../../framework/loader/PathDefine';
import { BattleMode, type DuelType } from '../engine/defs/DuelEnums';
import type { Point } from '../engine/defs/rows';
import { DuelBaseNode } from './DuelBaseNode';
import { DuelNodePool } from './DuelNodePool';
import { SideCounts } from './SideCounts';

export interface CureNum {
  num: number;
  type: DuelType;
  node: SceneNode;
  pos: Point;
  battleType: BattleMode;
}

const KEY = 'DuelCureNum';
const SIZE = { [BattleMode.pve]: 6, [BattleMode.pvp]: 10 };

/** The number that shows how much hp a unit gets back */
@regClassNameSign(KEY)
export class DuelCureNum extends DuelBaseNode {
  /** Numbers on the screen, by side; the battle's model counts them. */
  static readonly shown = new SideCounts();

  static create(cure: CureNum): DuelCureNum {
    const number = DuelNodePool.take(KEY, () => new DuelCureNum(PathDefine.duelPath.duelcurenum_prefab));
    cure.node.addChild(number);
    void number.show(cure);
    return number;
  }

  protected async show({ num, type, pos, battleType }: CureNum): Promise<void> {
    this.setPosition(pos[0], pos[1]);
    const label = this._prefabNode?.find('Label')?.getComponent(Label);
    if (label) {
      label.text = `+${num}`;
      label.fontSize = SIZE[battleType];
    }
    await this.play('duelcurenum');
    DuelCureNum.shown.add(type, -1);
    DuelNodePool.add_obj_to_pool(KEY, this);
  }
}
