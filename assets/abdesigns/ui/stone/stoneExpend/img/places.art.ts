import { each, picture, sheet } from '../../../../../art';
import { buttonTones, gold, paper } from '../../../../../kit/colours';
import { lettering } from '../../../../../kit/draw';

/** The number of a slot, for buttons at rest and for selected ones. */
const number = (place: number, colours: readonly string[], edge: string) =>
  picture([48, 48], lettering(24, 24, String(place), { size: 34, colours, edge, edgeWidth: 5 }), { air: 2 });

const PLACES = [1, 2, 3, 4, 5, 6];
export default sheet({
  ...each('ms_spot_b{0}', PLACES, (place) =>
    number(place, [paper.light, paper.dark], buttonTones.blue.label),
  ),
  ...each('ms_spot_{0}', PLACES, (place) => number(place, [gold.pale, gold.light], gold.deep)),
});
