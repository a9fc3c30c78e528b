import { type Sheet, sheet } from '../../../../art';
import { iconPicture } from '../../../../kit/draw';

/** On the tabs of the shop: 1 while it is chosen, else 2. */
const both = (name: string, glyph: string): Sheet => ({
  [`${name}1`]: iconPicture(glyph, 'coral', 64),
  [`${name}2`]: iconPicture(glyph, 'parchment', 64),
});

export default sheet({
  ...both('shop', 'shop'),
  ...both('essence', 'soul-vessel'),
  ...both('pets', 'paw'),
  ...both('arena', 'crossed-swords'),
});
