import { type Button, component, type Label, Sprite } from '../../engine';
import { Global } from '../../framework/hub/Global';
import type { AssetDefaultComp } from '../../items/AssetDefaultComp';
import { onClickTipAsset, renderAsset } from '../../items/AssetHelper';
import type { ProgressNumEx } from '../../ui/controls/ProgressNumEx';
import { ItaskUI } from './ItaskUI';
import { type TaskInfo, Type } from './TaskDefine';

declare global {
  interface Components {
    TaskWeekItemUI: TaskWeekItemUI;
  }
}

/** A row with a progress bar and one reward. */
@component('TaskWeekItemUI')
export class TaskWeekItemUI extends ItaskUI {
  lbDec!: Label;
  adComp!: AssetDefaultComp;
  pn!: ProgressNumEx;
  btTemp!: Button;
  lbBTTem!: Label;

  private id = 0;

  override onLoad(): void {
    this.btTemp.node.on('click', () => this.onClickBt?.(Type.Week, this.id), this);
  }

  override onRender(info: TaskInfo): void {
    this.id = info.id;
    this.lbDec.text = info.dec;
    this.lbBTTem.text = info.btTitle;
    const { node } = this.btTemp;
    if (info.btUrl) void node.getComponent(Sprite)?.url(this, info.btUrl);
    Global.showInColour(node, !info.isGray);
    this.btTemp.interactable = !info.isGray;
    this.pn.setMaxLabel(info.max).setProgressWithLabel(info.pg ?? 0);
    const [reward] = info.reward;
    renderAsset(this.adComp, reward);
    if (reward) onClickTipAsset(this.adComp, reward);
  }
}
