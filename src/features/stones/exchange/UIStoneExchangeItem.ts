import { PSC } from '../../../base/PSC';
import { SysDefine } from '../../../base/SysDefine';
import type { Asset } from '../../../base/tables';
import { type Button, component, type Label } from '../../../engine';
import { Strings } from '../../../framework/common/Strings';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import { isEnough } from '../../../ui/helpers/Expend';
import { GameMgr } from '../../../framework/hub/GameMgr';
import { Global } from '../../../framework/hub/Global';
import type { SpriteLoader } from '../../../ui/display/SpriteLoader';
import { open } from '../stoneScreens';
import { showStonePrice } from './showStonePrice';

declare global {
  interface Components {
    'StoneExchange/UIStoneExchangeItem': UIStoneExchangeItem;
  }
}

/** One of the two exchanges: for a random stone, or for one that the player chooses. */
@component('StoneExchange/UIStoneExchangeItem')
export class UIStoneExchangeItem extends BaseComponent {
  resIcon!: SpriteLoader;
  resNum!: Label;
  btnInfo!: Label;
  btn!: Button;
  _data: Asset | null = null;
  _random = true;

  override onLoad(): void {
    this.btn.node.on('click', () => this.exchange());
  }

  updateData(random: boolean, cost: Asset): void {
    this._random = random;
    this._data = cost;
    this.btnInfo.text = TextLanguage.getText(random ? Strings.s300106 : Strings.s300105);
    showStonePrice(this, cost);
  }

  private exchange(): void {
    if (!this._random) open(SysDefine.StoneExchangeSelectEntity);
    else if (this._data && isEnough(this._data))
      void GameMgr.inst.sendMsgToServer(PSC.stoneBarter, { id: 0 });
    else Global.showTipId(Strings.s300101);
  }
}
