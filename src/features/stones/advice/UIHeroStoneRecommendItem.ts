import { SysDefine } from '../../../base/SysDefine';
import type { PKey } from '../../../base/PKey';
import { component, type Label, type Sprite } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import { getAttrDesc } from '../../../ui/helpers/Attribute';
import { GameModel } from '../../../models/GameModel';

declare global {
  interface Components {
    'HeroStone/UIHeroStoneRecommendItem': UIHeroStoneRecommendItem;
  }
}

/** A hero, the recommended sets for four and for two stones, and the recommended attributes. */
export type StoneAdvice = readonly [heroId: number, first: number, second: number, keys: readonly PKey[]];

@component('HeroStone/UIHeroStoneRecommendItem')
export class UIHeroStoneRecommendItem extends EntityView {
  stoneIcon1!: Sprite;
  suitName1!: Label;
  stoneIcon2!: Sprite;
  suitName2!: Label;
  attrs!: Label[];

  updateData([, first, second, keys]: StoneAdvice): void {
    this.updateName(first, second);
    this.setIcon(this.stoneIcon1, first);
    this.setIcon(this.stoneIcon2, second);
    this.attrs.forEach((label, i) => (label.text = keys[i] === undefined ? '' : this.getAttrName(keys[i])));
  }

  updateName(first: number, second: number): void {
    const { MHeroStone } = GameModel.inst;
    this.suitName1.text = MHeroStone.getSuitName(first);
    this.suitName2.text = MHeroStone.getSuitName(second);
  }

  setIcon(icon: Sprite, suitId: number): void {
    void icon.url(this, GameModel.inst.MHeroStone.getStoneSuitIcon(suitId));
  }

  getAttrName(key: PKey): string {
    return getAttrDesc(key, SysDefine.S28);
  }
}
