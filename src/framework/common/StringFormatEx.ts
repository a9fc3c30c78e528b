import { managers } from '../managers';
import { ColorSign } from '../hub/GameDefine';
import { genParams } from './genParams';
import { TextLanguage } from './TextLanguage';

/** What slots of texts say beyond the plain value. */
export class StringFormatEx {
  /** Nothing when no rule applies: the value then stands for itself. */
  static run(token: string, option: string, value: unknown): string | undefined {
    if (option === 'langId') return TextLanguage.getText(value as number);
    if (!Array.isArray(value)) return undefined;
    const number = genParams(token, value as number[]);
    return number === undefined || number === -1 ? undefined : write(number, option);
  }
}

/** A number of a task target. */
function write(number: number, option: string): string {
  switch (option) {
    case 'chapter':
      return managers.GameModel.inst.MMLine.getPassIdTitle(number);
    case 'tower':
      return String(number % 10000);
    case 'hstar':
      return String(number / 10);
    case 'color':
      return TextLanguage.getText(ColorSign[number] ?? 0);
    default:
      return String(number);
  }
}
