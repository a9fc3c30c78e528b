import { SysDefine } from '../../../base/SysDefine';
import { component, type Label, type SceneNode } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import { getAttrDesc, getAttrDescNum } from '../../../ui/helpers/Attribute';
import type { StateView } from '../../../ui/display/StateView';
import type { ChangeRow } from '../StoneDefine';

declare global {
  interface Components {
    'HeroStone/UIHeroStoneShowLvUpAttr': UIHeroStoneShowLvUpAttr;
  }
}

const [RISEN, SAME, NEW] = [0, 1, 2];

/** An attribute of a stone before and after its new level. */
@component('HeroStone/UIHeroStoneShowLvUpAttr')
export class UIHeroStoneShowLvUpAttr extends EntityView {
  mainNode1!: SceneNode;
  attName1!: Label;
  attNum1!: Label;
  attNum2!: Label;
  stateView!: StateView;

  updateView([key, before = 0, after = 0, isNew]: ChangeRow): void {
    this.mainNode1.active = key !== undefined;
    if (key === undefined) return;
    this.attName1.text = getAttrDesc(key, SysDefine.S28);
    this.attNum1.text = getAttrDescNum(key, before);
    this.attNum2.text = getAttrDescNum(key, after);
    this.stateView.CurState = before !== after ? RISEN : isNew ? NEW : SAME;
  }
}
