import { label, notice } from '../../../kit';

/** A short explanation on a plate in front of the hall's window. */
export const words = (text: string, at: readonly [x: number, y: number] = [0, 0]) =>
  notice([text.length * 25 + 70, 52], { name: 'words', at }).add(label({ text, style: 'name' }));
