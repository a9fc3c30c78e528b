import type { SceneNode } from '../../engine';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { BattleMode, DuelType } from '../engine/defs/DuelEnums';
import type { Point } from '../engine/defs/rows';
import { countDown } from '../figures/countDown';
import { DuelNodePool } from '../figures/DuelNodePool';
import { FightWord } from '../figures/FightWord';

/** The counters of `DuelBlockView`, by side */
export const BLOCK_COUNTERS = {
  [DuelType.atkDuel]: 'pvpAtkNum',
  [DuelType.defDuel]: 'pvpDefNum',
} as const;

const KEY = 'DuelBlockView';

/** Shown when a unit has blocked a blow */
@regClassNameSign(KEY)
export class DuelBlockView extends FightWord {
  /** Views on the screen, by side; the battle screen counts them. */
  static pvpAtkNum = 0;
  static pvpDefNum = 0;

  static create(
    picture: string,
    pos: Point,
    parent: SceneNode,
    battleMode: BattleMode,
    side: DuelType,
  ): DuelBlockView {
    const word = DuelNodePool.take(KEY, () => new DuelBlockView());
    word.setScale(battleMode === BattleMode.pve ? 0.6 : 1);
    void word.showWord(picture, pos, parent).then(() => {
      countDown(DuelBlockView, BLOCK_COUNTERS[side]);
      DuelNodePool.add_obj_to_pool(KEY, word);
    });
    return word;
  }
}
