import { avatar, between, list } from '../../../../kit';
import { node } from '../../../../prefab';

const SIZE = [640, 450] as const;

/** The list of avatars to choose from. `gap` must leave room for frames, which reach beyond the avatar's ring. */
export const choices = (gap: number, edge: number) =>
  between(list({ size: SIZE, grid: true, gap, edge, row: avatar({ choice: true }) }), 0, 0);

/** The page of a tab, as high as the window allows. */
export function choicePage(content: ReturnType<typeof choices>) {
  const page = node({ size: SIZE }, [content]);
  page.with('Widget', { isAlignTop: true, isAlignBottom: true });
  return page;
}
