import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { GameModel } from '../../models/GameModel';
import type { DailyCopyType } from './DailyCopyDefine';

/** Rich text with the number of tries left today; red when there are none. */
export function triesText(dct: DailyCopyType): string {
  const { MDailyCopy } = GameModel.inst;
  const left = MDailyCopy.getLeftTimes(dct);
  const colour = left < 1 ? '#FF0000' : '#FFFFFF';
  const words = TextLanguage.getText(
    Strings.s2100022,
    `<color=${colour}>${left}`,
    `${MDailyCopy.getTodayTimes(dct)}</color>`,
  );
  return `<b><i><outline color=#000000 width=2>${words}</outline></b></i>`;
}
