import { regClassNameSign } from './classSigns';
import { Entity } from './Entity';

/** Groups others below a node of its parent's screen: give it that node, then add the others to it. */
@regClassNameSign('EmptyParentEntity')
export class EmptyParentEntity extends Entity {
  override isUnique = false;
  override isOcclusion = false;
}
