import { sheet } from '../../../../art';
import { iconPicture } from '../../../../kit/draw';
import { backdrop, clash, dawnCourt, evenings, stands } from '../../../../kit/scenery';

export default sheet({
  stands: backdrop(stands(evenings.lagoon)),
  clash: backdrop(clash()),
  court: backdrop(dawnCourt()),
  ranking: iconPicture('laurel-crown', 'gold', 56),
  gift: iconPicture('present', 'coral', 56),
  records: iconPicture('scroll-unfurled', 'parchment', 56),
});
