import { Entity } from './Entity';
import type { EntityView } from './EntityView';

/** The base of stages and layers, which build their node in code. The parameter is their name. */
export abstract class StageEntity extends Entity<EntityView, string> {
  override isOcclusion = false;
  override isUnique = false;
  override dynamicAtlas = false;
}
