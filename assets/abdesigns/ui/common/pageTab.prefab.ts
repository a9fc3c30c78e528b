import { pageTab } from '../../../kit';

/** What the bars of page tabs are made of. */
export default pageTab('', '');
