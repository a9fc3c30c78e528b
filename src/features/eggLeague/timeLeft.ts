import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { secodeToDHOrHMSStr } from '../../framework/common/timeTexts';

/** A text that says how much time is left. */
export const timeLeft = (seconds: number): string =>
  TextLanguage.getText(Strings.s2230002, secodeToDHOrHMSStr(seconds));
