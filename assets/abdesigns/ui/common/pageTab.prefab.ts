import { pageTab } from '../../../kit';

/** The tab from which bars of page tabs are made. */
export default pageTab('', '');
