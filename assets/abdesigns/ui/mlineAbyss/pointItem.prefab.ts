import { image, SCREENS } from '../../../kit';

/** A dot of the road between two passes. */
export default image(`${SCREENS}/road_step`);
