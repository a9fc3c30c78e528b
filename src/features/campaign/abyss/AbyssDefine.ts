import { Strings } from '../../../framework/common/Strings';

/** The difficulties of the abyss. From the second chapter on, each pass exists in all of them. */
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

/** The conditions of a pass, in the order in which they are shown. */
export enum AbyssConditionType {
  PlayerLevel = 1,
  PreHard = 2,
  PrePass = 3,
}

/** Whether a pass can be fought. */
export enum PassStatus {
  Locked = 1,
  /** The required harder pass is won, but another condition isn't met. */
  Near = 2,
  Open = 3,
  Passed = 4,
}
