import { avatar, between, list } from '../../../../kit';
import { node } from '../../../../prefab';

const SIZE = [640, 450] as const;

/** All that can be chosen, so far apart; frames grow out of their ring. */
export const choices = (gap: number, edge: number) =>
  between(list({ size: SIZE, grid: true, gap, edge, row: avatar({ choice: true }) }), 0, 0);

/** The page of a tab, as high as the window leaves it. */
export function choicePage(content: ReturnType<typeof choices>) {
  const page = node({ size: SIZE }, [content]);
  page.with('Widget', { isAlignTop: true, isAlignBottom: true });
  return page;
}
