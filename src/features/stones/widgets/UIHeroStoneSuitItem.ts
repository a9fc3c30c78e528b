import { component, type Label, type Sprite } from '../../../engine';
import { Strings } from '../../../framework/common/Strings';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { EntityView } from '../../../framework/ecs/EntityView';
import { GameModel } from '../../../models/GameModel';

declare global {
  interface Components {
    'HeroStone/UIHeroStoneSuitItem': UIHeroStoneSuitItem;
  }
}

/** A stone set with its effects, and the number of its free stones. */
@component('HeroStone/UIHeroStoneSuitItem')
export class UIHeroStoneSuitItem extends EntityView {
  icon!: Sprite;
  stoneName!: Label;
  suit1!: Label;
  suit2!: Label;
  stoneNum!: Label;

  updateView([suitId, count]: readonly [suitId: number, count: number]): void {
    const { MHeroStone } = GameModel.inst;
    this.suit1.text = MHeroStone.getSuitText(suitId, 2);
    this.suit2.text = MHeroStone.getSuitText(suitId, 4);
    this.stoneName.text = MHeroStone.getSuitName(suitId);
    this.stoneNum.text = `${TextLanguage.getText(Strings.s70016)}${count}`;
    void this.icon.url(this, MHeroStone.getStoneSuitIcon(suitId));
  }
}
