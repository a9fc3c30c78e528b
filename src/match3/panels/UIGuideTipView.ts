import { component, display, type Label, type SceneNode, type Sprite } from '../../engine';
import { clamp } from '../../framework/common/values';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { PathDefine } from '../../framework/loader/PathDefine';

declare global {
  interface Components {
    'xiaoXiao/UIGuideTipView': UIGuideTipView;
  }
}

/** Minimum distance between the bubble and the edge of the screen. */
const MARGIN = 10;

/** A speech bubble that tells a new player what to do next. */
@component('xiaoXiao/UIGuideTipView')
export class UIGuideTipView extends BaseComponent {
  bg!: Sprite;
  icon!: Sprite;
  label!: Label;
  /** The whole bubble: near the edge of the screen it moves inwards. */
  body!: SceneNode;

  override onLoad(): void {
    const { guide_voice_bg_png, guide_voice_role1_png } = PathDefine.uiHead.guide.img;
    void this.bg.url(this, guide_voice_bg_png.spriteFrame);
    void this.icon.url(this, guide_voice_role1_png.spriteFrame);
  }

  updateText(text: string): void {
    this.label.text = text;
    const { body, node } = this;
    const room = Math.max(0, (Math.min(display.width, 720) - body.width) / 2 - MARGIN);
    body.x = clamp(-room, room, node.x) - node.x;
  }
}
