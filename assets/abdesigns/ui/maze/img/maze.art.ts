import { each, sheet } from '../../../../art';
import { iconPicture, itemPicture } from '../../../../kit/draw';
import { backdrop, gatePicture, pond } from '../../../../kit/scenery';

export default sheet({
  pond: backdrop(pond()),
  exit: gatePicture('triple-gate', 'gold', ['#FFF3A0', '#E8861E']),
  jade: iconPicture('emerald', ['#E8FFE4', '#3CC48C', '#12705C']),
  chart: iconPicture('treasure-map', 'parchment'),
  shield: iconPicture('griffin-shield', 'sky'),
  finds: iconPicture('breastplate', 'sky'),
  partners: iconPicture('spartan-helmet', 'sky'),
  shop: iconPicture('knapsack', 'leather'),
  hour: iconPicture('hourglass', 'parchment'),
  gift: iconPicture('present', 'rose'),
  ...each('skillbg{0}', [2, 3, 4], itemPicture),
});
