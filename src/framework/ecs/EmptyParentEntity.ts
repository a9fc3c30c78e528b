import { regClassNameSign } from './classSigns';
import { Entity } from './Entity';

/**
 * Groups other entities below a node of its parent's screen. Set its `node` to that node, then add the others to it.
 */
@regClassNameSign('EmptyParentEntity')
export class EmptyParentEntity extends Entity {
  override isUnique = false;
  override isOcclusion = false;
}
