import { effect } from '../../../../../kit/fight';

export default effect('holy');
