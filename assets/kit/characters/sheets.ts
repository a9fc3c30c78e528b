import { everybody } from '../../../content/cast';
import { each, type Picture, type Sheet } from '../../art';
import { fighters } from './cast';
import { dress, type Dressed, LOOKS, type Quality } from './Character';

type Draw = (who: Dressed) => Picture;

/** Units of the board and the fight count by family and quality: 4005 is family 4 in orange. */
export const unitId = (family: number, quality: Quality) => family * 1000 + quality;

const units = new Map(
  everybody.flatMap(({ family }) => LOOKS.map((look) => [unitId(family, look), [family, look] as const])),
);

/** A picture a unit, named by its id. */
export const ofUnits = (draw: Draw): Sheet =>
  each('{0}', [...units.keys()], (id) => {
    const [family, quality] = units.get(id)!;
    return draw(dress(fighters[family]!, quality));
  });

/** A picture a family, as it looks when it joins. */
export const ofFamilies = (pattern: string, draw: Draw): Sheet =>
  Object.assign(
    {},
    ...everybody.map(({ family, look }) =>
      each(pattern, [family], () => draw(dress(fighters[family]!, look as Quality))),
    ),
  ) as Sheet;

/** Two pictures a family: as it joins, and with "_1" behind its number as the stars make it. */
export const ofHeroes = (draw: Draw): Sheet => ({
  ...ofFamilies('{0}', draw),
  ...each(
    '{0}_1',
    everybody.map(({ family }) => family),
    (family) => draw(dress(fighters[family]!, 6)),
  ),
});
