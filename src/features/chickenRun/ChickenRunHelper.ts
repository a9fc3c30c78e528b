import { LOG } from '../../base/LOG';
import type {
  ChickenRunAchieveRow,
  ChickenRunConfigRow,
  ChickenRunMapRow,
  ChickenRunRougeRow,
} from '../../base/tables';
import { GameModel } from '../../models/GameModel';
import { raceRules } from './rules/race';

const configOf = (aid: number) => GameModel.inst.MChickenRun.getCfg(aid);
const isEmpty = (rows?: object): boolean => Object.keys(rows ?? {}).length === 0;

/**
 * The settings of a race: those of the event itself, otherwise the tables. Settings that the event lacks are
 * logged as errors.
 */
export const ChickenRunHelper = {
  getActCfg(aid: number): ChickenRunConfigRow {
    const config = configOf(aid);
    if (!config?.chickenRunConfig) LOG.E('[小鸡快跑] 活动配置获取异常');
    return raceRules.setting(config);
  },

  /** The fields, in the order in which the chicken passes them. */
  getMapCfgs(aid: number): readonly ChickenRunMapRow[] {
    const config = configOf(aid);
    if (isEmpty(config?.chickenRunMap)) LOG.E('[小鸡快跑] 地板配置获取异常');
    return raceRules.fields(config);
  },

  getAchieveCfgs(aid: number): readonly ChickenRunAchieveRow[] {
    const config = configOf(aid);
    if (isEmpty(config?.chickenRunAchieve)) LOG.E('[小鸡快跑] 成就配置获取异常');
    return raceRules.chests(config);
  },

  /** Returns undefined for an id without a card. */
  getBuffCfg(aid: number, buffId: number): ChickenRunRougeRow | undefined {
    const config = configOf(aid);
    if (!config?.chickenRunRouge) LOG.E('[小鸡快跑] 效果配置获取异常');
    return raceRules.cards(config).find(({ id }) => id === buffId);
  },
};
