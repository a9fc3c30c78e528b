import { assetItem, dialog, GRID, popup } from '../../../kit';
import { node } from '../../../prefab';

/* The heroes that the player has handed in. */

const layout = node({ name: 'heroes', size: [500, 250] }, [assetItem()]);
layout.with('Layout', { type: GRID, spacingX: 12, spacingY: 12 });
export default popup(dialog({ title: '已置换', size: [560, 380], close: true }, [layout])).with(
  'HeroReplaceDisplayView',
  { layout },
);
