import { Strings } from '../../framework/common/Strings';

/** Text ids that name whom a buff affects; the keys are the targets' numbers in battles. */
export const ToLangId: Readonly<Record<number, number>> = {
  2504: Strings.s1000156,
  2505: Strings.s1000151,
  2506: Strings.s1000152,
  2507: Strings.s1000153,
  2508: Strings.s1000154,
  2509: Strings.s1000155,
  2541: Strings.s1000157,
  2542: Strings.s1000158,
};
