import { sheet } from '../../../../art';
import { iconPicture } from '../../../../kit/draw';
import { backdrop, guildHouse, lair } from '../../../../kit/scenery';

/** Where a guild is at home, its boss, and what its officers do. */
export default sheet({
  house: backdrop(guildHouse()),
  lair: backdrop(lair()),
  settings: iconPicture('gears', 'steel'),
  log: iconPicture('scroll-unfurled', 'parchment'),
  applicants: iconPicture('shaking-hands', 'copper'),
  pen: iconPicture('quill-ink', 'parchment'),
});
