import { type Button, component, type Label, type SceneNode, Sprite } from '../../engine';
import { AssetHelp } from '../../items/AssetHelper';
import { ItaskUI } from './ItaskUI';
import { ST, type TaskInfo } from './TaskDefine';

declare global {
  interface Components {
    TaskDayItemUI: TaskDayItemUI;
  }
}

@component('TaskDayItemUI')
export class TaskDayItemUI extends ItaskUI {
  lbDec!: Label;
  lbPg!: Label;
  loReward!: SceneNode;
  btTemp!: Button;
  lbBTTem!: Label;
  /** Tick shown instead of the button once the reward was claimed. */
  spGou!: SceneNode;
  isShowRed = false;
  red: SceneNode | null = null;

  private info?: TaskInfo;

  override onLoad(): void {
    this.btTemp.node.on('click', () => this.info && this.onClickBt?.(this.info.type, this.info.id), this);
  }

  override onRender(info: TaskInfo): void {
    this.info = info;
    this.lbDec.text = info.dec;
    this.lbPg.text = info.pgstr;
    const isDone = info.st === ST.hasget;
    this.spGou.active = isDone;
    this.btTemp.node.active = !isDone;
    if (!isDone) {
      this.lbBTTem.text = info.btTitle;
      if (info.color) this.lbBTTem.color = info.color;
      void this.btTemp.node.getComponent(Sprite)?.url(this, info.btUrl);
    }
    AssetHelp.HelpList.genList(this.loReward, info.reward, true);
    if (this.isShowRed && this.red) this.red.active = info.st === ST.canget;
  }
}
