import { type Button, component, type List, type RichText, type Sprite } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    DailyCopyInfoUI: DailyCopyInfoUI;
  }
}

@component('DailyCopyInfoUI')
export class DailyCopyInfoUI extends EntityView {
  uLabelTimes!: RichText;
  uListCopy!: List;
  uImgBg!: Sprite;
  btnAdd!: Button;
}
