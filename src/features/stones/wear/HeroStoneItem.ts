import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import { PathDefine } from '../../../framework/loader/PathDefine';
import type { UIHeroStoneItem } from './UIHeroStoneItem';

/** Names the prefab of a place. */
@regClassNameSign('HeroStoneItem')
export class HeroStoneItem extends Entity<UIHeroStoneItem> {
  override prefabPath = PathDefine.heroStoneItem;
}
