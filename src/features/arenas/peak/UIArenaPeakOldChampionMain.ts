import { type Button, component, type Label } from '../../../engine';
import { Strings } from '../../../framework/common/Strings';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { EntityView } from '../../../framework/ecs/EntityView';
import { GameModel } from '../../../models/GameModel';
import type { Champions } from './ArenaPeakDefine';
import type { UIArenaPeakBaZhuItem } from './UIArenaPeakBaZhuItem';

declare global {
  interface Components {
    'arenaPeak/UIArenaPeakOldChampionMain': UIArenaPeakOldChampionMain;
  }
}

@component('arenaPeak/UIArenaPeakOldChampionMain')
export class UIArenaPeakOldChampionMain extends EntityView {
  items!: UIArenaPeakBaZhuItem[];
  left!: Button;
  right!: Button;
  /** The name of the season. */
  season!: Label;
  btnShop!: Button;
  btnReward!: Button;
  btnRank!: Button;

  private index = 0;
  private groups: readonly Champions[] = [];

  override onLoad(): void {
    this.left.node.on('click', () => this.turn(-1));
    this.right.node.on('click', () => this.turn(1));
    this.updateBtn();
  }

  updateData(groups: readonly Champions[] = []): void {
    this.groups = groups;
    this.index = 0;
    this.draw();
  }

  /** Shows the buttons between two seasons; during a season they are on the main screen. */
  updateBtn(): void {
    const isBetween = !GameModel.inst.MArenaPeak.isOpen();
    for (const { node } of [this.btnShop, this.btnReward, this.btnRank]) node.active = isBetween;
  }

  private turn(by: number): void {
    if (!this.groups[this.index + by]) return;
    this.index += by;
    this.draw();
  }

  private draw(): void {
    const { index, groups } = this;
    const group = groups[index];
    this.left.node.active = index !== 0;
    this.right.node.active = index < groups.length - 1;
    this.season.text = group?.id ?? TextLanguage.getText(Strings.s3050004);
    this.items.forEach((item, i) => item.updateData(group?.item[i]));
  }
}
