import { type Button, type ClipPlayer, component, type Label, type List } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { AssetDefaultComp } from '../../items/AssetDefaultComp';
import type { UIPageTab1 } from '../../ui/controls/UIPageTab1';
import type { SpriteLoader } from '../../ui/display/SpriteLoader';
import type { StateView } from '../../ui/display/StateView';

declare global {
  interface Components {
    ForgeHallUI: ForgeHallUI;
  }
}

@component('ForgeHallUI')
export class ForgeHallUI extends EntityView {
  /** The pieces used up, and the piece made. */
  leftItem!: AssetDefaultComp;
  rightItem!: AssetDefaultComp;
  listEquips!: List;
  btnAdd!: Button;
  btnMax!: Button;
  btnMin!: Button;
  btnReduce!: Button;
  numLb!: Label;
  imgIcon!: SpriteLoader;
  costLb!: Label;
  btnHeC!: Button;
  leftNumLb!: Label;
  txComp!: ClipPlayer;
  page!: UIPageTab1;
  v_btn_one_merge!: Button;
  /** Cost of making everything. */
  allCostLb!: Label;
  /** 0 on, 1 off. */
  v_btnAutoCheckbox!: StateView;
}
