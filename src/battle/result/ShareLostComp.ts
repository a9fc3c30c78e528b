import { component, type Label, type SceneNode } from '../../engine';
import { ShareWinComp } from './ShareWinComp';

declare global {
  interface Components {
    ShareLostComp: ShareLostComp;
  }
}

/** Shows the hero who has beaten the player. */
@component('ShareLostComp')
export class ShareLostComp extends ShareWinComp {
  sides!: SceneNode;
  ownLb!: Label;
  otherLb!: Label;

  /** Shows both armies' power at the start of the fight. */
  showSides(own: number, other: number): void {
    this.sides.active = true;
    this.ownLb.text = String(Math.floor(own));
    this.otherLb.text = String(Math.floor(other));
  }
}
