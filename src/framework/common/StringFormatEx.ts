import { managers } from '../managers';
import { ColorSign } from '../hub/GameDefine';
import { genParams } from './genParams';
import { TextLanguage } from './TextLanguage';

/** Slots of texts that do not just show their value, such as {0#langId}. */
export class StringFormatEx {
  /** Returns undefined when no rule applies. The value is then written as it is. */
  static run(token: string, option: string, value: unknown): string | undefined {
    if (option === 'langId') return TextLanguage.getText(value as number);
    if (!Array.isArray(value)) return undefined;
    const number = genParams(token, value as number[]);
    return number === undefined || number === -1 ? undefined : write(number, option);
  }
}

/** Writes a number from a task's target in the way that the option names. */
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
