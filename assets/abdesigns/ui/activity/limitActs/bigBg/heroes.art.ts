import { HeroQuality } from '../../../../../../src/base/Define';
import { heroes } from '../../../../../../content/cast';
import { each, group, picture, sheet } from '../../../../../art';
import { dress, fighters, figurePicture } from '../../../../../kit/characters';
import { podium } from '../../../../../kit/scenery';

const legends = heroes.filter(({ quality }) => quality === HeroQuality.Legend).map(({ family }) => family);

export default sheet({
  ...each('{0}', legends, (family) => figurePicture(dress(fighters[family]!, 6), 1.7)),
  recruit_up: picture([640, 190], group(-40, -560, podium('#FFD98A'))),
});
