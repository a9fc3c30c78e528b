import type { SceneNode } from '../../engine';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import type { Point } from '../engine/defs/rows';
import { DuelNodePool } from '../figures/DuelNodePool';
import { FightWord } from '../figures/FightWord';

const KEY = 'DuelSkillDecView';

/** A word picture that a skill shows at a moment of its timeline */
@regClassNameSign(KEY)
export class DuelSkillDecView extends FightWord {
  /** If `at` is empty, the picture stands in the middle of the field. */
  static create(picture: string, at: Point | [], parent: SceneNode): DuelSkillDecView {
    const word = DuelNodePool.take(KEY, () => new DuelSkillDecView());
    void word
      .showWord(picture, at.length === 2 ? at : [0, 0], parent)
      .then(() => DuelNodePool.add_obj_to_pool(KEY, word));
    return word;
  }
}
