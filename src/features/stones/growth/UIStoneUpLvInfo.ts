import { component, type Label, type List } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { AssetComp8 } from '../../../items/AssetComp8';
import { GameModel } from '../../../models/GameModel';
import type { UIStar } from '../../../ui/composite/UIStar';
import type { ChangeRow, StoneRecord } from '../StoneDefine';
import { drawStone } from '../stoneScreens';
import { UIHeroStoneShowLvUpAttr } from './UIHeroStoneShowLvUpAttr';

declare global {
  interface Components {
    'HeroStone/UIStoneUpLvInfo': UIStoneUpLvInfo;
  }
}

@component('HeroStone/UIStoneUpLvInfo')
export class UIStoneUpLvInfo extends EntityView {
  listAttr!: List;
  oldLV!: Label;
  nextLV!: Label;
  comp8!: AssetComp8;
  uiStar!: UIStar;
  attrData: ChangeRow[] = [];

  updateData(stid: number, oldLevel: number, old: StoneRecord): void {
    const { MHeroStone } = GameModel.inst;
    this.oldLV.text = String(oldLevel);
    this.nextLV.text = String(MHeroStone.getStoneLevel(stid));
    drawStone(this.comp8, this.uiStar, MHeroStone.getStoneResInfoData(stid));
    this.attrData = MHeroStone.getUpStoneAttrData(stid, old, true);
    this.listAttr.renderEvent = (row, i) =>
      row.getComponent(UIHeroStoneShowLvUpAttr)!.updateView(this.attrData[i] ?? []);
    this.listAttr.numItems = this.attrData.length;
  }
}
