import { Label, type SceneNode } from '../../engine';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { PathDefine } from '../../framework/loader/PathDefine';
import { BattleMode, DuelType } from '../engine/defs/DuelEnums';
import type { Point } from '../engine/defs/rows';
import { countDown } from './countDown';
import { DuelBaseNode } from './DuelBaseNode';
import { DuelNodePool } from './DuelNodePool';

export interface CureNum {
  num: number;
  type: DuelType;
  node: SceneNode;
  pos: Point;
  battleType: BattleMode;
}

/** The counters of `DuelCureNum`, by side */
export const CURE_COUNTERS = {
  [DuelType.atkDuel]: 'pvpAtkNum',
  [DuelType.defDuel]: 'pvpDefNum',
} as const;

const KEY = 'DuelCureNum';
const SIZE = { [BattleMode.pve]: 6, [BattleMode.pvp]: 10 };

/** The number that shows how much hp a unit gets back */
@regClassNameSign(KEY)
export class DuelCureNum extends DuelBaseNode {
  /** Numbers on the screen, by side; the battle's model counts them. */
  static pvpAtkNum = 0;
  static pvpDefNum = 0;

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
    countDown(DuelCureNum, CURE_COUNTERS[type]);
    DuelNodePool.add_obj_to_pool(KEY, this);
  }
}
