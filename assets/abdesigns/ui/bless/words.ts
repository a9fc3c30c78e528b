import { label, notice } from '../../../kit';

/** What one does here, on a plate before the window of the hall. */
export const words = (text: string, at: readonly [x: number, y: number] = [0, 0]) =>
  notice([text.length * 25 + 70, 52], { name: 'words', at }).add(label({ text, style: 'name' }));
