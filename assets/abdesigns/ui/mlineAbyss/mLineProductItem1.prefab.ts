import { output } from './idleParts';

/** What idle heroes find in an hour. */
export default output('iconSp', 'numLb');
