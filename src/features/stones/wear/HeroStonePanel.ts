import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import { PathDefine } from '../../../framework/loader/PathDefine';
import type { UIHeroStonePanel } from './UIHeroStonePanel';

/** Names the prefab of the six places. */
@regClassNameSign('HeroStonePanel')
export class HeroStonePanel extends Entity<UIHeroStonePanel> {
  override prefabPath = PathDefine.heroStonePanel;
}
