import { each } from '../../../../art';
import { apart } from '../../../../kit/draw';
import { STONE_EVENTS, stoneEvent, stoneLight, stoneMist, stonePicture } from '../../../../kit/scenery';

export default apart({
  xcld_gezi_1: stonePicture('start'),
  xcld_gezi_2: stonePicture('walked'),
  xcld_gezi_5: stonePicture('ahead'),
  ...each('event_{0}', STONE_EVENTS, stoneEvent),
  light: stoneLight(),
  mist: stoneMist(),
});
