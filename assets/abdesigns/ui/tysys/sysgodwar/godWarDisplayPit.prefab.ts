import { displayPit } from '../../godWar/displayPit';

export default displayPit();
