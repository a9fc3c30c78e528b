import { skill } from '../../../../kit';

export default skill();
