import { HeroQuality } from '../../../../../../src/base/Define';
import { heroes } from '../../../../../../content/cast';
import { each, sheet } from '../../../../../art';
import { dress, fighters, figurePicture } from '../../../../../kit/characters';
import { backdrop, stage } from '../../../../../kit/scenery';

const legends = heroes.filter(({ quality }) => quality === HeroQuality.Legend).map(({ family }) => family);

export default sheet({
  ...each('{0}', legends, (family) => figurePicture(dress(fighters[family]!, 6), 1.7)),
  recruit_up: backdrop(stage(['#FFD98A', '#B0488C', '#4A1F6E'])),
});
