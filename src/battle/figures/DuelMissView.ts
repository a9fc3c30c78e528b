import type { SceneNode } from '../../engine';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { BattleMode, type DuelType } from '../engine/defs/DuelEnums';
import type { Point } from '../engine/defs/rows';
import { DuelNodePool } from './DuelNodePool';
import { FightWord } from './FightWord';
import { SideCounts } from './SideCounts';

const KEY = 'DuelMissView';

/** Shown when a unit has dodged a hit */
@regClassNameSign(KEY)
export class DuelMissView extends FightWord {
  /** Views on the screen, by side; the battle screen counts them. */
  static readonly shown = new SideCounts();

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
      DuelMissView.shown.add(side, -1);
      DuelNodePool.add_obj_to_pool(KEY, word);
    });
    return word;
  }
}
