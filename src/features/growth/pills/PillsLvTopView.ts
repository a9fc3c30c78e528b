import { Color, component, type Label, type Sprite } from '../../../engine';
import { Strings } from '../../../framework/common/Strings';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { AssetDefaultComp } from '../../../items/AssetDefaultComp';
import type { StateView } from '../../../ui/display/StateView';
import type { PillProg } from './PillProg';

declare global {
  interface Components {
    PillsLvTopView: PillsLvTopView;
  }
}

@component('PillsLvTopView')
export class PillsLvTopView extends EntityView {
  /** 1 in the last grade, else 0. */
  maxGrState!: StateView;
  grSp!: Sprite;
  progs: PillProg[] = [];
  progLbs: Label[] = [];
  /** The hero with the stars that the next grade requires. */
  selfAsset!: AssetDefaultComp;
  selfStarLb!: Label;
  pillCurLb!: Label;
  pillMaxLb!: Label;
  costAsset!: AssetDefaultComp;
  sucLb!: Label;

  // Called by the button in the prefab; the entity fills it in.
  onClickLvTop(): void {}

  setProgLb(label: Label, gained: number, cap: number): void {
    label.text = `${gained}/${cap}`;
  }

  /** `star` is in tenths. */
  setSelfStarLb(star: number): void {
    const { getText } = TextLanguage;
    this.selfStarLb.text = `${getText(Strings.s3110054)}: ${getText(Strings.s3110053, star / 10)}`;
  }

  setPillNumLb(taken: number, needed: number): void {
    this.pillCurLb.text = String(taken);
    this.pillCurLb.color = Color.parse(taken >= needed ? '#069529' : '#FF0000');
    this.pillMaxLb.text = `/${needed}`;
  }

  setSucLb(percent: number): void {
    this.sucLb.text = `${TextLanguage.getText(Strings.s200105)}${percent}%`;
  }
}
