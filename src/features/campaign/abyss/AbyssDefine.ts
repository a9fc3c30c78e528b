import { Strings } from '../../../framework/common/Strings';

/** How hard an abyss is. From the second chapter on each pass is there once in each. */
export enum AbyssType {
  Simple = 1,
  Ordinary = 2,
  Difficult = 3,
  Hell = 4,
}

export const AbyssTypeRank: Readonly<Record<AbyssType, string>> = {
  [AbyssType.Simple]: 'Ⅰ',
  [AbyssType.Ordinary]: 'Ⅱ',
  [AbyssType.Difficult]: 'Ⅲ',
  [AbyssType.Hell]: 'Ⅳ',
};

export const AbyssTypeRankLong: Readonly<Record<AbyssType, number>> = {
  [AbyssType.Simple]: Strings.s501006,
  [AbyssType.Ordinary]: Strings.s501007,
  [AbyssType.Difficult]: Strings.s501008,
  [AbyssType.Hell]: Strings.s501009,
};

/** What a pass asks for, in the order in which it is shown. */
export enum AbyssConditionType {
  PlayerLevel = 1,
  PreHard = 2,
  PrePass = 3,
}

/** How near a pass is. */
export enum PassStatus {
  Locked = 1,
  /** Its harder condition is met, others are not. */
  Near = 2,
  Open = 3,
  Passed = 4,
}
