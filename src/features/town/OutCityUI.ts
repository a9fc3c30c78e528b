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
  /** Parent of the player's head and the icon lists. */
  UINode!: SceneNode;

  // The portals. Each has a child "chuansongmen_tx" for its light, and "sign/lock", shown while it is locked.
  uImgDailyCopy!: Sprite;
  uImgTowerCopy!: Sprite;
  uImgMazeCopy!: Sprite;
  uImgWaSongCopy!: Sprite;
  uImgWarGame!: Sprite;
  uImgBeastIsland!: Sprite;
  uImgArena!: Sprite;

  /** The way to the eggs found in the campaign, shown once they can be smashed. */
  btnEgg!: SceneNode;

  achieveNode!: SceneNode;

  /** Shown while the workshops yield twice the gold. */
  v_doubleActNode!: SceneNode;
  v_lbl_countdownLb!: CountDownComp;
}
