import { sheet } from '../../../../art';
import { backdrop, dawnCourt, nightCourt } from '../../../../kit/scenery';

/* The backgrounds of the tournament: night for the matches, dawn for the champion. */

export default sheet({
  night_court: backdrop(nightCourt()),
  dawn_court: backdrop(dawnCourt()),
});
