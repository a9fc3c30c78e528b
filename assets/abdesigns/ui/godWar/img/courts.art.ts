import { sheet } from '../../../../art';
import { backdrop, dawnCourt, nightCourt } from '../../../../kit/scenery';

/* The court of the gods: at night they fight, at dawn the champion stands there. */

export default sheet({
  night_court: backdrop(nightCourt()),
  dawn_court: backdrop(dawnCourt()),
});
