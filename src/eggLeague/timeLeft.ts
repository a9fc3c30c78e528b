import { formats } from '../framework/common/format';
import { Strings } from '../framework/common/Strings';
import { TextLanguage } from '../framework/common/TextLanguage';
import { secodeToDHOrHMSStr } from '../framework/helpers/timeTexts';

/** How long something still lasts, in words. */
export const timeLeft = (seconds: number): string =>
  formats(TextLanguage.getText(Strings.s2230002), secodeToDHOrHMSStr(seconds));
