import { type Button, Color, component, Label, type Layout, type SceneNode, Sprite } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { AssetComp26 } from '../../items/AssetComp26';
import { AssetDefaultComp } from '../../items/AssetDefaultComp';
import { onClickTipAsset, renderAsset } from '../../items/AssetHelper';
import type { AssetInfo } from '../../framework/hub/AssetInfo';
import { ST } from '../tasks/TaskDefine';
import { UtilUI } from '../../ui/composite/UtilUI';

declare global {
  interface Components {
    MLineRewardUI: MLineRewardUI;
  }
}

/** A target: its reward, and whether it is reached. */
export interface TargetSlot {
  reward: AssetInfo;
  STLb: string;
  ST: ST;
}

/** Widths of the bar, by the number of reached targets. */
const WIDTHS = [30, 155, 293, 446];
const COLOURS: Readonly<Partial<Record<ST, Color>>> = {
  [ST.hasget]: Color.parse('#7f7f7f'),
  [ST.canget]: Color.parse('#6BC44C'),
};

@component('MLineRewardUI')
export class MLineRewardUI extends BaseComponent {
  btGet!: Button;
  /** Has a child for each target. */
  loRewards!: Layout;
  /** The filled part of the bar. */
  pbStep!: Sprite;
  onClickGet?: () => void;

  override onLoad(): void {
    this.btGet.node.on('click', () => this.onClickGet?.(), this);
  }

  onRenderRewardState(slots: readonly TargetSlot[]): void {
    this.loRewards.node.children.forEach((node, i) => {
      node.active = i < slots.length;
      if (slots[i]) this.show(node, slots[i]);
    });
  }

  private show(node: SceneNode, { reward, STLb, ST: state }: TargetSlot): void {
    const item = node.find('assetItem')!.getComponent(AssetDefaultComp)!;
    renderAsset(item, reward);
    onClickTipAsset(item, reward);
    const isGot = state === ST.hasget;
    const mark = item.getComp(AssetComp26) ?? (isGot ? item.registComp(AssetComp26) : null);
    mark?.isGot(isGot);
    const words = node.find('dec')?.getComponent(Label);
    if (words) {
      words.text = STLb;
      words.color = COLOURS[state] ?? Color.WHITE;
    }
    const ground = node.find('bg')?.getComponent(Sprite);
    if (ground) ground.grey = state === ST.ing;
  }

  onRenderPB(reached: number): void {
    this.pbStep.node.width = WIDTHS[reached - 1] ?? 0;
  }

  onRenderBTState(canGet: boolean): void {
    UtilUI.showUsable(this.btGet.node, canGet);
  }
}
