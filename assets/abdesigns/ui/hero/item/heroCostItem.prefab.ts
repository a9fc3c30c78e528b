import { costField } from '../growth';

/* A price: icon, owned amount and needed amount. */

export default costField();
