import { sheet } from '../../../art';
import { farm, seasons } from '../../../kit/games/farm';
import { backdrop } from '../../../kit/scenery';

export default sheet({
  chicken_meadow: backdrop(farm()),
  chicken_autumn: backdrop(farm(seasons.autumn)),
  chicken_winter: backdrop(farm(seasons.winter)),
});
