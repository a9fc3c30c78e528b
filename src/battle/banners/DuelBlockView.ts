import type { SceneNode } from '../../engine';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { BattleMode, type DuelType } from '../engine/defs/DuelEnums';
import type { Point } from '../engine/defs/rows';
import { DuelNodePool } from '../figures/DuelNodePool';
import { FightWord } from '../figures/FightWord';
import { SideCounts } from '../figures/SideCounts';

const KEY = 'DuelBlockView';

/** Shown when a unit has blocked a blow */
@regClassNameSign(KEY)
export class DuelBlockView extends FightWord {
  /** Views on the screen, by side; the battle screen counts them. */
  static readonly shown = new SideCounts();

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
      DuelBlockView.shown.add(side, -1);
      DuelNodePool.add_obj_to_pool(KEY, word);
    });
    return word;
  }
}
