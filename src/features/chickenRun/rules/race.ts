import { Card } from '../../../base/RaceDefine';
import { Ref } from '../../../base/Ref';
import { RefData } from '../../../base/RefData';
import type {
  ChickenRunAchieveRow,
  ChickenRunConfigRow,
  ChickenRunMapRow,
  ChickenRunRougeRow,
} from '../../../base/tables';

/** The settings that an event can bring itself. */
export interface RaceConfig {
  chickenRunConfig?: ChickenRunConfigRow;
  chickenRunMap?: Record<string, ChickenRunMapRow>;
  chickenRunAchieve?: Record<string, ChickenRunAchieveRow>;
  chickenRunRouge?: Record<string, ChickenRunRougeRow>;
}

/** Number of cards from which the player picks one. */
export const CARDS_DEALT = 3;

/** Whether the active card turns a roll with this number of steps backwards. */
export const goesBack = (card: number, steps: number): boolean =>
  card === (steps % 2 === 1 ? Card.backOnOdd : Card.backOnEven);

const FIRST = 1;

/**
 * The settings of a race: the event's own, otherwise those of the tables. Fields are in the order in which the
 * chicken passes them.
 */
export const raceRules = {
  setting: (config?: RaceConfig): ChickenRunConfigRow =>
    config?.chickenRunConfig ?? RefData.getRefDic(Ref.chickenRunConfig)!.get(FIRST)!,
  fields: (config?: RaceConfig): readonly ChickenRunMapRow[] =>
    given(config?.chickenRunMap) ?? RefData.getRefData(Ref.chickenRunMap) ?? [],
  chests: (config?: RaceConfig): readonly ChickenRunAchieveRow[] =>
    given(config?.chickenRunAchieve) ?? RefData.getRefData(Ref.chickenRunAchieve) ?? [],
  cards: (config?: RaceConfig): readonly ChickenRunRougeRow[] =>
    config?.chickenRunRouge
      ? Object.values(config.chickenRunRouge)
      : (RefData.getRefData(Ref.chickenRunRouge) ?? []),
};

/** The rows in the order of their keys; undefined when there are none. */
export function given<Row>(rows?: Record<string, Row>): readonly Row[] | undefined {
  const own = Object.values(rows ?? {});
  return own.length > 0 ? own : undefined;
}
