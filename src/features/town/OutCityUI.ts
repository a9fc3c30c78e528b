import { component, type SceneNode, type Sprite } from '../../engine';
import { EntityTickView } from '../../framework/ecs/EntityTickView';
import type { CountDownComp } from '../../ui/controls/CountDownComp';

declare global {
  interface Components {
    OutCityUI: OutCityUI;
  }
}

@component('OutCityUI', { single: true })
export class OutCityUI extends EntityTickView {
  /** Holds the player's head and the lists. */
  UINode!: SceneNode;

  // The portals: the light of each is its child "chuansongmen_tx", and "sign/lock" shows while it is closed.
  uImgDailyCopy!: Sprite;
  uImgTowerCopy!: Sprite;
  uImgMazeCopy!: Sprite;
  uImgWaSongCopy!: Sprite;
  uImgWarGame!: Sprite;
  uImgBeastIsland!: Sprite;
  uImgArena!: Sprite;

  achieveNode!: SceneNode;

  /** While workshops bring twice the gold. */
  v_doubleActNode!: SceneNode;
  v_lbl_countdownLb!: CountDownComp;
}
