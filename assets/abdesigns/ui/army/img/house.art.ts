import { sheet } from '../../../../art';
import { iconPicture } from '../../../../kit/draw';
import { backdrop, guildHouse, lair } from '../../../../kit/scenery';

/** The guild's house, the cave of its boss, and the icons of the officers' buttons. */
export default sheet({
  house: backdrop(guildHouse()),
  lair: backdrop(lair()),
  settings: iconPicture('gears', 'steel'),
  log: iconPicture('scroll-unfurled', 'parchment'),
  applicants: iconPicture('shaking-hands', 'copper'),
  pen: iconPicture('quill-ink', 'parchment'),
});
