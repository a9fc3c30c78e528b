import type { SceneNode } from '../../../engine';
import type { PropChange } from '../../heroes/HeroHelper';
import { HeroItemShow } from '../../heroes/widgets/HeroItemShow';

/** Draws a property before and after a change. */
export const drawChange = (row: SceneNode, { key, cur, next }: PropChange): void =>
  void HeroItemShow.LvTopProp.genShower(row).setPropKey(key).setCur(cur).setNext(next);
