import { type Sheet, sheet } from '../../../../art';
import { iconPicture } from '../../../../kit/draw';

/** The icons on the tabs of the shop: 1 for the selected tab, 2 for the others. */
const both = (name: string, glyph: string): Sheet => ({
  [`${name}1`]: iconPicture(glyph, 'coral', 64),
  [`${name}2`]: iconPicture(glyph, 'parchment', 64),
});

export default sheet({
  ...both('shop', 'shop'),
  ...both('essence', 'soul-vessel'),
  ...both('pets', 'paw'),
  ...both('arena', 'crossed-swords'),
  ...both('adverts', 'film-projector'),
});
