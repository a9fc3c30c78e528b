export enum AgeBand {
  /** Unknown. */
  Minor_LV0,
  /** Under 8. */
  Minor_LV1,
  /** Under 16. */
  Minor_LV2,
  /** Under 18. */
  Minor_LV3,
  Adult,
}

const BANDS: readonly (readonly [under: number, band: AgeBand])[] = [
  [8, AgeBand.Minor_LV1],
  [16, AgeBand.Minor_LV2],
  [18, AgeBand.Minor_LV3],
  [Infinity, AgeBand.Adult],
];

/**
 * The age band of a player in a given year. Only the year of birth counts; an impossible date gives the unknown band.
 */
export function bandOf(birthDate: string, year: number): AgeBand {
  const born = /^\d{4}/.exec(birthDate);
  const age = year - Number(born?.[0]);
  return age >= 0 ? BANDS.find(([under]) => age < under)![1] : AgeBand.Minor_LV0;
}

/** Payment limits in yuan: for a single payment, and for a month */
interface Cap {
  readonly once: number;
  readonly month: number;
  readonly refusal: string;
}

export const caps: Partial<Record<AgeBand, Cap>> = {
  [AgeBand.Minor_LV1]: {
    once: 0,
    month: 0,
    refusal: '您为8周岁以下的玩家，根据防沉迷系统规定，您无法进行充值',
  },
  [AgeBand.Minor_LV2]: {
    once: 50,
    month: 200,
    refusal:
      '您为8~16周岁玩家，根据防沉迷系统规定，单次充值金额不得超过50元人民币，每月充值金额累计不得超过200',
  },
  [AgeBand.Minor_LV3]: {
    once: 100,
    month: 400,
    refusal:
      '您为年满16周岁的未成年玩家，根据防沉迷系统规定，单次充值金额不得超过100元人民币，每月充值金额累计不得超过400',
  },
};
