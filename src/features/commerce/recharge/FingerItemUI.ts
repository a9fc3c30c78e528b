import { type Button, component, type Label, type SceneNode, type Sprite } from '../../../engine';
import { Strings } from '../../../framework/common/Strings';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import { UtilUI } from '../../../ui/composite/UtilUI';

declare global {
  interface Components {
    FingerItemUI: FingerItemUI;
  }
}

/** The x position of a price with an icon before it. */
const BESIDE_ICON = 22;

/** One of the amounts of coins that can be bought. */
@component('FingerItemUI')
export class FingerItemUI extends BaseComponent {
  spBg!: Sprite;
  spGear!: Sprite;
  lbNum!: Label;
  btBuy!: Button;
  spBtCost!: Sprite;
  lbBtCost!: Label;
  redPointCom!: SceneNode;

  showPrice(cost: number): void {
    this.spBtCost.node.active = cost !== 0;
    this.lbBtCost.node.x = cost === 0 ? 0 : BESIDE_ICON;
    this.lbBtCost.text = cost === 0 ? TextLanguage.getText(Strings.s2220017) : String(cost);
  }

  showCoins(coins: number): void {
    this.lbNum.text = String(coins);
  }

  /** Disables the button and draws it in grey. */
  setButtonState(isDisabled: boolean): void {
    UtilUI.setButtonIsCanUse(this.btBuy, !isDisabled);
  }
}
