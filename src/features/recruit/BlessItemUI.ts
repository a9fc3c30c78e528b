import { component, type Label, type Sprite, tween } from '../../engine';
import type { CountryRecruitRow } from '../../base/tables';
import { format } from '../../framework/common/format';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { PathDefine } from '../../framework/loader/PathDefine';
import { CountryDes, type CountryType } from '../heroes/HeroDefine';

declare global {
  interface Components {
    BlessItemUI: BlessItemUI;
  }
}

const IMAGES = PathDefine.uiHead.bless.img.head;
const ICON = `${IMAGES}/bless_{0}/spriteFrame`;
const RING = `${IMAGES}/bless_g_{0}/spriteFrame`;
const FRAME = `${IMAGES}/qf_frame_0{0}/spriteFrame`;
const FULL_TURN = 360;

/** A country on the blessing screen, whose heroes the player can draw. */
@component('BlessItemUI')
export class BlessItemUI extends BaseComponent {
  icon!: Sprite;
  ring!: Sprite;
  glow!: Sprite;
  frame!: Sprite;
  nameLb!: Label;

  updateItem({ country }: CountryRecruitRow): void {
    void this.icon.url(this, format(ICON, country));
    void this.ring.url(this, format(RING, country));
    void this.frame.url(this, format(FRAME, country));
    this.nameLb.text = TextLanguage.getText(CountryDes[country as CountryType]);
    this.showSelected(false);
  }

  showSelected(on: boolean): void {
    this.ring.node.active = on;
    this.glow.node.active = on;
  }

  /** Turns the ring until the returned tween is stopped; `seconds` is the time of a full circle. */
  turn(seconds: number) {
    const ring = this.ring.node;
    return tween(ring).by(seconds, { angle: FULL_TURN }).repeat().start();
  }
}
