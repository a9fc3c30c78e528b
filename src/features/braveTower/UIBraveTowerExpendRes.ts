import { ASSET } from '../../base/ASSET';
import type { Asset } from '../../base/tables';
import { Color, component, type Label } from '../../engine';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { isEnough } from '../../ui/helpers/Expend';
import { genAssetInfo } from '../../items/AssetHelper';
import { followBelongings } from '../../items/BelongingsComp';
import type { SpriteLoader } from '../../ui/display/SpriteLoader';

declare global {
  interface Components {
    'BraveTower/UIBraveTowerExpendRes': UIBraveTowerExpendRes;
  }
}

const [ENOUGH, LACKING] = ['#000000', '#FF0000'].map((colour) => Color.parse(colour)) as [Color, Color];

/** The price of a fight. */
@component('BraveTower/UIBraveTowerExpendRes')
export class UIBraveTowerExpendRes extends BaseComponent {
  icons!: SpriteLoader;
  infos!: Label;
  num!: Label;

  updateData(cost: Asset): void {
    const isFree = cost[0] === ASSET.BTowerTicket;
    const text = TextLanguage.getText(isFree ? Strings.s2480020 : Strings.s1000008);
    this.infos.text = isFree ? text : `${text}:`;
    void this.icons.url(this, genAssetInfo(...cost).iconUrl);
    this.num.text = String(cost[2]);
    const showState = (): void => void (this.num.color = isFree || isEnough(cost) ? ENOUGH : LACKING);
    showState();
    followBelongings(this.node, showState);
  }
}
