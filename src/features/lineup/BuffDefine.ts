import { Strings } from '../../framework/common/Strings';

/** The words on whom a buff reaches, by the number that battles give him. */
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
