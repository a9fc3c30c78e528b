import { ConfigEnum } from '../../base/ConfigEnum';
import { RefData } from '../../base/RefData';
import type { PassId } from '../../base/tables';
import { BattleStyle } from '../../battle/engine/defs/DuelEnums';

/*
 * A board may go on for some more moves when its player watches an advertisement.
 */

type Limit =
  | ConfigEnum.XiaoADOpen
  | ConfigEnum.XiaoADAddStep
  | ConfigEnum.XiaoADAddMaxStep
  | ConfigEnum.XiaoADDayMaxStep;
const limit = (id: Limit): number => RefData.getParm(id) ?? 0;

/** The last pass of the campaign that offers no advertisements. */
export const lastWithoutAdverts = (): PassId => limit(ConfigEnum.XiaoADOpen);

export const offersAdverts = (style: BattleStyle, pass: PassId): boolean =>
  style === BattleStyle.abyss || (style === BattleStyle.defalut && pass > lastWithoutAdverts());

/** The most advertisements that count on one board, and below, on all boards of a day. */
export const advertsABoard = (): number => limit(ConfigEnum.XiaoADAddMaxStep);
export const advertsADay = (): number => limit(ConfigEnum.XiaoADDayMaxStep);

export const stepsFor = (adverts: number): number => adverts * limit(ConfigEnum.XiaoADAddStep);
