import { costField } from '../growth';

/* What something costs: icon, what the player has, what is needed. */

export default costField();
