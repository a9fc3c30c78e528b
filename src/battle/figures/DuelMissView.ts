import type { SceneNode } from '../../engine';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { BattleMode, DuelType } from '../engine/defs/DuelEnums';
import type { Point } from '../engine/defs/rows';
import { countDown } from './countDown';
import { DuelNodePool } from './DuelNodePool';
import { FightWord } from './FightWord';

/** The counters of `DuelMissView`, by side */
export const MISS_COUNTERS = {
  [DuelType.atkDuel]: 'pvpAtkMissNum',
  [DuelType.defDuel]: 'pvpDefMissNum',
} as const;

const KEY = 'DuelMissView';

/** Shown when a unit has dodged a hit */
@regClassNameSign(KEY)
export class DuelMissView extends FightWord {
  /** Views on the screen, by side; the battle screen counts them. */
  static pvpAtkMissNum = 0;
  static pvpDefMissNum = 0;

  static create(
    picture: string,
    pos: Point,
    layer: SceneNode,
    battleMode: BattleMode,
    side: DuelType,
  ): DuelMissView {
    const word = DuelNodePool.take(KEY, () => new DuelMissView());
    word.setScale(battleMode === BattleMode.pve ? 0.6 : 1);
    void word.showWord(picture, pos, layer).then(() => {
      countDown(DuelMissView, MISS_COUNTERS[side]);
      DuelNodePool.add_obj_to_pool(KEY, word);
    });
    return word;
  }
}
