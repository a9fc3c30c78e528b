import { clock } from '../../engine';
import { LOG } from '../../base/LOG';
import { SysDefine } from '../../base/SysDefine';
import { managers } from '../managers';
import { getBindSysId } from './Bind';
import { regClassNameSign } from './classSigns';
import type { Entity } from './Entity';
import { System } from './System';

/** The screens whose use is measured. */
const LISTENED: ReadonlySet<number | undefined> = new Set([
  SysDefine.S21, // pagoda
  SysDefine.S24, // city war
  SysDefine.S25, // arena
  SysDefine.S26, // peak arena
  SysDefine.S57, // god war
  SysDefine.S99, // cross-server god war
  SysDefine.S101, // merged arena
  SysDefine.S22, // maze
  SysDefine.S50, // beast island
  SysDefine.S20, // daily copy
  SysDefine.PlayGameMainEntityView, // mini-games
  SysDefine.S18, // recruitment
  SysDefine.Bless,
  SysDefine.S4, // guild
  SysDefine.S11, // friends
]);

/** Reports how long players stay in some screens. */
@regClassNameSign('TimeStatisticsSystem')
export class TimeStatisticsSystem extends System {
  /** When each screen was entered, in milliseconds, by system id. */
  private readonly _timeMap = new Map<number, number>();

  filter(entity: Entity): boolean {
    return LISTENED.has(getBindSysId(entity.constructor));
  }

  override onEntityEnter(entity: Entity): void {
    this._timeMap.set(getBindSysId(entity.constructor)!, clock.wallTime);
  }

  override onEntityDestroy(entity: Entity): void {
    const sysId = getBindSysId(entity.constructor)!;
    const entered = this._timeMap.get(sysId);
    this._timeMap.delete(sysId);
    if (entered === undefined) return LOG.E('[TimeStatisticsSystem] 起始时间获取异常');
    const onlineTime = Math.max(Math.floor((clock.wallTime - entered) / 1000), 0);
    managers.TOTA(managers.TaEvent.play_method_online, { onlineTime, sysId });
  }
}
