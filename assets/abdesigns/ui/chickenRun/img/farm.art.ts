import { each, sheet } from '../../../../art';
import { cardBackPicture, iconPicture, titlePicture } from '../../../../kit/draw';
import { wordCard } from '../../../../kit/events/cards';
import {
  badgePicture,
  fieldFrame,
  fieldLight,
  raceFieldPicture,
  type FieldTone,
  fieldTones,
} from '../../../../kit/games/farm';

const TONES = Object.keys(fieldTones) as FieldTone[];

export default sheet({
  chicken_banner: titlePicture('小鸡快跑'),
  chicken_frame: fieldFrame(),
  badge: badgePicture(),
  xjkp_di_01: cardBackPicture(),
  xjkp_di_02: wordCard(),
  field_light: fieldLight(),
  gift: iconPicture('present', 'rose'),
  home: iconPicture('flying-flag', 'coral'),
  feather: iconPicture('feather', 'mint'),
  hour: iconPicture('hourglass', 'parchment'),
  ...each('field_{0}', TONES, raceFieldPicture),
});
