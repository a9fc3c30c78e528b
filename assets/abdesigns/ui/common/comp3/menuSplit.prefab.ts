import { image, SCREENS } from '../../../../kit';

/** Stands between the buttons of a strip. */
export default image(`${SCREENS}/menu_line`, { size: [4, 72] });
