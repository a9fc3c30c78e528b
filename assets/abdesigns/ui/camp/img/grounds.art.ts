import { sheet } from '../../../../art';
import { backdrop, bivouac, nightfalls } from '../../../../kit/scenery';

const { dusk, wood, frost, fire } = nightfalls;

export default sheet({
  camp_1: backdrop(bivouac(dusk)),
  camp_2: backdrop(bivouac(wood)),
  camp_3: backdrop(bivouac(frost)),
  camp_4: backdrop(bivouac(fire)),
});
