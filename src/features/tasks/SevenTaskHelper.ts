import { Ref } from '../../base/Ref';
import type { Task7dRow, Task7dScoreRow } from '../../base/tables';
import { RefDataMgr } from '../../config/RefDataMgr';
import { GameModel } from '../../models/GameModel';
import { secondsNow } from '../../models/serverClock';
import { daysSince, openDays } from './rules/sevenDays';
import { CloseTime, TaskState } from './SevenTaskDefine';
import { ST } from './TaskDefine';

const model = () => GameModel.inst.MSevenDayTask;

/** The rules of the seven-day tasks. */
export const SevenTaskHelper = {
  /** End of the tasks in seconds; NaN before the server's first answer. */
  getCloseTsp: (): number => (model().openTsp ?? NaN) + CloseTime,

  /** Days since the tasks began, from 1; not limited to the days with tasks. */
  getPassDay: (): number => daysSince(model().openTsp ?? NaN, secondsNow()),
  getCurDay: (): number => openDays(model().openTsp ?? NaN, secondsNow()),

  getTaskCfg: (id: number): Task7dRow | undefined => RefDataMgr.inst.getRefDic(Ref.Task7d)?.get(id),
  getAllTaskCfgs: (): readonly Task7dRow[] => RefDataMgr.inst.getRefData(Ref.Task7d) ?? [],
  /** Some tasks are only for players who have begun before or after a change: the server names those of this one. */
  getOneDayTaskCfgs: (day: number): Task7dRow[] =>
    SevenTaskHelper.getAllTaskCfgs().filter((row) => row.day === day && row.id in model().getALLData()),
  /** The day's first row, which also holds the offer of that day. */
  getDayShopCfg: (day: number): Task7dRow | undefined => SevenTaskHelper.getOneDayTaskCfgs(day)[0],

  getAllScoreBox: (): readonly Task7dScoreRow[] => RefDataMgr.inst.getRefData(Ref.Task7dScore) ?? [],
  getMaxScore: (): number => SevenTaskHelper.getAllScoreBox().at(-1)?.id ?? 0,

  isTaskLock: (id: number): boolean =>
    (SevenTaskHelper.getTaskCfg(id)?.day ?? 0) > SevenTaskHelper.getCurDay(),

  getTaskState: (id: number): TaskState =>
    SevenTaskHelper.isTaskLock(id) ? TaskState.unlock : (model().getTaskCopy(id)?.st ?? TaskState.doing),

  AllDayTaskFinish: (day: number): boolean =>
    SevenTaskHelper.getOneDayTaskCfgs(day).every(
      ({ id }) => SevenTaskHelper.getTaskState(id) === TaskState.rewarded,
    ),

  getBoxState(id: number): ST {
    if (model().hasGetBox(id)) return ST.hasget;
    return (model().score ?? 0) >= id ? ST.canget : ST.ing;
  },
};
