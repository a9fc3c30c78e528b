import { component, type Label, type Sprite } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { PathDefine } from '../../framework/loader/PathDefine';

declare global {
  interface Components {
    'xiaoXiao/UIGuideTipView': UIGuideTipView;
  }
}

/** Somebody tells the new player what to do next. */
@component('xiaoXiao/UIGuideTipView')
export class UIGuideTipView extends BaseComponent {
  bg!: Sprite;
  icon!: Sprite;
  label!: Label;

  override onLoad(): void {
    const { guide_voice_bg_png, guide_voice_role1_png } = PathDefine.uiHead.guide.img;
    void this.bg.url(this, guide_voice_bg_png.spriteFrame);
    void this.icon.url(this, guide_voice_role1_png.spriteFrame);
  }

  updateText(text: string): void {
    this.label.text = text;
  }
}
