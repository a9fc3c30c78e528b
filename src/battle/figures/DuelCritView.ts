import type { SceneNode } from '../../engine';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { BattleMode } from '../engine/defs/DuelEnums';
import type { Point } from '../engine/defs/rows';
import { DuelNodePool } from './DuelNodePool';
import { FightWord } from './FightWord';

const KEY = 'DuelCritView';

/** Shown for a critical hit; in PvE, only the number shows it. */
@regClassNameSign(KEY)
export class DuelCritView extends FightWord {
  static create(
    picture: string,
    pos: Point,
    layer: SceneNode,
    battleMode: BattleMode,
  ): DuelCritView | undefined {
    if (battleMode === BattleMode.pve) return undefined;
    const word = DuelNodePool.take(KEY, () => new DuelCritView());
    void word.showWord(picture, pos, layer).then(() => DuelNodePool.add_obj_to_pool(KEY, word));
    return word;
  }
}
