import { type Button, component, type Label, type SceneNode } from '../../engine';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { EntityView } from '../../framework/ecs/EntityView';
import type { CostItemComp } from '../../items/CostItemComp';
import { GameModel } from '../../models/GameModel';
import { UIOrientRewardItem } from './UIOrientRewardItem';

declare global {
  interface Components {
    OrientMainUI: OrientMainUI;
  }
}

@component('OrientMainUI')
export class OrientMainUI extends EntityView {
  /** Holds the nine prizes. */
  slotRoot!: SceneNode;
  countLb!: Label;
  btnOne!: Button;
  btnTen!: Button;
  oneLb!: Label;
  tenLb!: Label;
  oneCost!: CostItemComp;
  tenCost!: CostItemComp;
  btnRate!: Button;

  override onLoad(): void {
    super.onLoad();
    const { MOrient } = GameModel.inst;
    this.oneLb.text = MOrient.getExpendText(1);
    this.tenLb.text = MOrient.getExpendText(10);
  }

  showSlots(): void {
    const slots = GameModel.inst.MOrient.getRewardByViplv();
    this.slotRoot.children.forEach((node, i) => {
      node.active = i < slots.length;
      if (slots[i]) node.getComponent(UIOrientRewardItem)!.updateItem(slots[i]);
    });
  }

  showCount(): void {
    const { MOrient } = GameModel.inst;
    const most = MOrient.getRawOrientConfig()?.max_time ?? 0;
    this.countLb.text = `${TextLanguage.getText(Strings.s1020002)}${MOrient.getCnt()}/${most}`;
  }

  showCosts(): void {
    const { MOrient } = GameModel.inst;
    this.oneCost.updateAsset(MOrient.getExpendOne());
    this.tenCost.updateAsset(MOrient.getExpendTen());
  }
}
