import { effect } from '../../../../../kit/fight';

export default effect('aura');
