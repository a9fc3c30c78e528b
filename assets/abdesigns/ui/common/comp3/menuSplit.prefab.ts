import { image, SCREENS } from '../../../../kit';

/** The line between two buttons of a strip. */
export default image(`${SCREENS}/menu_line`, { size: [4, 72] });
