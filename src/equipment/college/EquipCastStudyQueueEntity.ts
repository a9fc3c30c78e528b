import { SysDefine } from '../../base/SysDefine';
import type { SceneNode } from '../../engine';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { BindIdArray, BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { regInterfaceSign } from '../../framework/ecs/interfaceSigns';
import type { Message } from '../../framework/ecs/Message';
import { secodeToDHOrHMSStr } from '../../framework/helpers/timeTexts';
import { GameMgr } from '../../framework/hub/GameMgr';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GameModel } from '../../models/GameModel';
import { COURSE_CHANGES } from './EquipCastDefine';
import { EquipCastHelper } from './EquipCastHelper';
import { EquipCastStudyQueueItem } from './EquipCastStudyQueueItem';
import './EquipCastStudyQueueView';
import type { EquipCastStudyQueueView } from './EquipCastStudyQueueView';
import { followStudy } from './followStudy';

/** What is studied, and what comes next. */
@BindSys(SysDefine.EquipCastLearnQueue)
@regClassNameSign('EquipCastStudyQueueEntity')
@regInterfaceSign('IS_IBind')
export class EquipCastStudyQueueEntity extends Entity<EquipCastStudyQueueView> {
  override prefabPath = PathDefine.uiHead.equipCast.equipCastStudyQueue_prefab;

  override onEnable(): void {
    this.#show();
  }

  #show(): void {
    const { view } = this;
    const { MEquipCast } = GameModel.inst;
    const studies = MEquipCast.getStudyCopy();
    const waiting = MEquipCast.getWaitIdsCopy();
    view.setStudyNum(studies.length, (row, i) => this.#draw(row, studies[i]!.id));
    view.queueState.CurState = waiting.length > 0 ? 1 : 0;
    view.queueList.renderEvent = (row, i) => this.#draw(row, waiting[i]!);
    view.queueList.numItems = waiting.length;
  }

  #draw(node: SceneNode, id: number): void {
    const row = node.getComponent(EquipCastStudyQueueItem)!;
    const { MEquipCast } = GameModel.inst;
    const lv = MEquipCast.getCourseLv(id);
    const study = MEquipCast.getStudy(id);
    row.book.updateView(id);
    row.curLvLb.text = `Lv.${lv}`;
    row.nextLvLb.text = `Lv.${lv + 1}`;
    row.state.CurState = study ? 0 : 1;
    row.onClickSpeed = () => void GameMgr.inst.sendMsgToCreater(SysDefine.EquipCastLearnFaster, id);
    row.onClickCancel = () => void MEquipCast.sendCancelWait(id);
    row.unscheduleAll();
    const words = TextLanguage.getText(Strings.s2450010);
    const full = 60 * (EquipCastHelper.getCourseUpCfg(id, lv + 1)?.needTime ?? 0);
    if (!study) {
      row.progBar.progress = 0;
      row.progLb.text = words + secodeToDHOrHMSStr(EquipCastHelper.getCourseUpNeedTime(id, lv + 1));
      return;
    }
    followStudy(row, {
      end: EquipCastHelper.getStudyEnd(id),
      label: row.progLb,
      words,
      onTick: (left) => (row.progBar.progress = 1 - left / full),
      onEnd: () => void MEquipCast.sendCourseComplete(id),
    });
  }

  @BindIdArray(COURSE_CHANGES)
  protected _onChange({ code }: Message): void {
    if (code === 0) this.#show();
  }
}
