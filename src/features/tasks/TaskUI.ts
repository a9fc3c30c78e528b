import { component, type Label, type List, type SceneNode } from '../../engine';
import { CountDownTool } from '../../framework/containers/CountDownTool';
import { EntityView } from '../../framework/ecs/EntityView';
import { style } from '../../framework/common/timeTexts';
import type { UIBtnScaleType } from '../../ui/controls/UIBtnScaleType';
import type { UIBtnTab } from '../../ui/controls/UIBtnTab';
import type { StateView } from '../../ui/display/StateView';
import type { TaskInfo, Type } from './TaskDefine';
import { showTasks } from './taskRows';

declare global {
  interface Components {
    TaskUI: TaskUI;
  }
}

@component('TaskUI')
export class TaskUI extends EntityView {
  liTask!: List;
  /** Time until the next tasks. */
  lbTime!: Label;
  /** 0 shows the day, 1 the week. */
  state!: StateView;
  btnTab!: UIBtnTab;
  btnScale: UIBtnScaleType[] = [];
  dayPointNode!: SceneNode;

  onClick: (type: Type, id: number) => void = () => {};
  onSelectPage: (page: number) => void = () => {};

  private countDownTool?: CountDownTool;

  override onLoad(): void {
    super.onLoad();
    this.btnTab.setClicksEvent(this.btnScale, (page: number) => this.onSelectPage(page), this);
  }

  override update(): void {
    this.countDownTool?.tick();
  }

  selectPage(page: number): void {
    this.btnTab.selectBtn(page);
  }

  showTasks(infos: readonly TaskInfo[]): void {
    showTasks(this.liTask, infos, (type, id) => this.onClick(type, id));
  }

  countDown(seconds: number): void {
    this.countDownTool ??= new CountDownTool().setLabel(this.lbTime).setStyle(style.DDHH_HHMMSS);
    this.countDownTool.setCountDownTime(seconds).start();
  }
}
