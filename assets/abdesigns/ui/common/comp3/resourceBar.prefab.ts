import { chip } from '../../../../kit';

export default chip();
