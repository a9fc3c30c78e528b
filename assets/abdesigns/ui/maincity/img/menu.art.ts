import { sheet } from '../../../../art';
import { iconPicture } from '../../../../kit/draw';

/** The icons of the main menu. */
export default sheet({
  menu_city: iconPicture('pagoda', 'ember'),
  menu_hero: iconPicture('spartan-helmet', 'sky'),
  menu_mline: iconPicture('crossed-swords'),
  menu_army: iconPicture('griffin-shield', 'leaf'),
  menu_outcity: iconPicture('treasure-map', 'parchment'),
});
