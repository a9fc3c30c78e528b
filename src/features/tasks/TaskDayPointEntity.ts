import { ASSET } from '../../base/ASSET';
import { PSC } from '../../base/PSC';
import { SysDefine } from '../../base/SysDefine';
import type { Asset } from '../../base/tables';
import { Prefab } from '../../engine';
import { Bundle } from '../../engine/bundles';
import { BindId, BindIdArray } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import type { Message } from '../../framework/ecs/Message';
import { type Reply } from '../../framework/hub/GameMgr';
import { Global } from '../../framework/hub/Global';
import { LoadMgr } from '../../framework/loader/LoadMgr';
import { PathDefine } from '../../framework/loader/PathDefine';
import { genAssetInfoAry } from '../../items/AssetHelper';
import { genAssetKeyByArray } from '../../items/BagHelper';
import { Box } from '../../items/builders';
import { Switch } from '../../launcher/Switch';
import { GameModel } from '../../models/GameModel';
import { ST } from './TaskDefine';
import type { TaskDayPointUI } from './TaskDayPointUI';
import { TaskHelper } from './TaskHelper';
import { BoxState, type TaskReward } from './TaskRewardEntity';

const { task, tysys } = PathDefine.uiHead;

/** The bar of the day's points with its boxes. */
@regClassNameSign('TaskDayPointEntity')
export class TaskDayPointEntity extends Entity<TaskDayPointUI> {
  override prefabPath = task.task_day_point_prefab;
  override isOcclusion = false;

  override onLoadBefore(): void {
    this.addResInfo(task.task_point_reward_prefab, Prefab);
    this.addResInfo(task.task_box_prefab, Prefab);
    this.addResInfo(tysys.BOX_ANI.head, Bundle);
  }

  override onInit(): void {
    void this.view.spDayPoint.url(this, TaskHelper.getDayPointIcon());
    this.view.onClickBox = (score) => this.open(score);
    this.draw();
  }

  private draw(): void {
    const { MTask } = GameModel.inst;
    const rewards = TaskHelper.getPointRewardForDay();
    const boxes = TaskHelper.getProgressForPoint().map((pg, i) => ({
      st: MTask.pointRewardState(pg),
      reward: genAssetInfoAry(rewards[i]),
      pg,
    }));
    this.view.showPoints(MTask.getDayPoint() ?? 0);
    this.view.showBoxes(boxes, LoadMgr.inst.get(task.task_point_reward_prefab, Prefab)!);
  }

  /** Opens the dialog that shows a box's content and claims it. */
  private open(score: number): void {
    const { MTask } = GameModel.inst;
    const rewards = TaskHelper.getPointRewardForDay()[TaskHelper.getProgressForPoint().indexOf(score)] ?? [];
    const states = {
      [ST.ing]: BoxState.early,
      [ST.canget]: Switch.isAD ? BoxState.readyForMore : BoxState.ready,
      [ST.hasget]: BoxState.taken,
    };
    const st = MTask.pointRewardState(score);
    const param: TaskReward = { state: states[st], rewards: rewards.flatMap(contentOf) };
    const claim = (adv: boolean) => (): void => {
      if (MTask.pointRewardState(score) === ST.canget) MTask.sendTaskBoxReward(score, adv);
    };
    if (st === ST.canget) [param.leftCallBack, param.rightCallBack] = [claim(false), claim(true)];
    Global.open(SysDefine.TaskDayReward, param);
  }

  @BindIdArray([PSC.getTaskAward, PSC.TaskInfo, PSC.PushTaskInfo])
  protected _onPoints({ code }: Message): void {
    if (code === 0) this.draw();
  }

  @BindId(PSC.TaskBoxReward)
  protected _onBox({ code, sMsg }: Reply<PSC.TaskBoxReward>): void {
    if (code !== 0) return;
    Global.showRewardServeView(sMsg?.rewards);
    this.draw();
  }
}

/** The content of a box, or the asset itself if it is none. */
const contentOf = (asset: Asset): readonly Asset[] =>
  (asset[0] === ASSET.box && Box.getRaw(genAssetKeyByArray(asset))?.reward) || [asset];
