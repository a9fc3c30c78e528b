import { component } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { UIHeroStoneSpeAttrItem } from './UIHeroStoneSpeAttrItem';

declare global {
  interface Components {
    'stone/UIHeroStoneSpeAttrInfo': UIHeroStoneSpeAttrInfo;
  }
}

@component('stone/UIHeroStoneSpeAttrInfo')
export class UIHeroStoneSpeAttrInfo extends EntityView {
  /** One item for each goal in the table. */
  items!: UIHeroStoneSpeAttrItem[];
}
