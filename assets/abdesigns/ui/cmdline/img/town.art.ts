import { type Picture, picture, sheet } from '../../../../art';
import { iconPicture } from '../../../../kit/draw';
import { haze, type SiteName, sitePicture, sites } from '../../../../kit/scenery';

const pictures: Record<string, Picture> = {};
for (const name of Object.keys(sites) as SiteName[]) pictures[`site_${name}`] = sitePicture(name);

/** The buildings of the town, and the icons of the screens around it. */
export default sheet({
  ...pictures,
  haze: picture([720, 260], haze()),
  home: iconPicture('pagoda', 'ember'),
  heroes: iconPicture('spartan-helmet', 'sky'),
  campaign: iconPicture('crossed-swords'),
  bag: iconPicture('knapsack', 'leather'),
  guild: iconPicture('griffin-shield', 'leaf'),
  tasks: iconPicture('scroll-unfurled', 'parchment'),
  mail: iconPicture('envelope', 'paper'),
  friends: iconPicture('shaking-hands', 'copper'),
  chat: iconPicture('talk', 'mint'),
  settings: iconPicture('cog', 'steel'),
  gift: iconPicture('present', 'rose'),
  calendar: iconPicture('calendar', 'coral'),
  events: iconPicture('drum', 'ember'),
  abyss: iconPicture('magic-portal', 'violet'),
  egg: iconPicture('big-egg', 'shell'),
  map: iconPicture('treasure-map', 'parchment'),
});
