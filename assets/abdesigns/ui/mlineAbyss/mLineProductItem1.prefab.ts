import { output } from './idleParts';

/** The idle reward of one kind for an hour. */
export default output('iconSp', 'numLb');
