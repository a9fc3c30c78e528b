import { each, sheet } from '../../../../art';
import { cardBackPicture } from '../../../../kit/draw';
import { wordCard } from '../../../../kit/events/cards';
import {
  badgePicture,
  farm,
  fieldLight,
  raceFieldPicture,
  type FieldTone,
  fieldTones,
} from '../../../../kit/games/farm';
import { backdrop } from '../../../../kit/scenery';

const TONES = Object.keys(fieldTones) as FieldTone[];

export default sheet({
  farm: backdrop(farm()),
  badge: badgePicture(),
  xjkp_di_01: cardBackPicture(),
  xjkp_di_02: wordCard(),
  field_light: fieldLight(),
  ...each('field_{0}', TONES, raceFieldPicture),
});
