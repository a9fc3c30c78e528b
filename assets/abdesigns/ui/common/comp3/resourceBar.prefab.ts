import { chip } from '../../../../kit';

// Its picture comes with what it shows: one more coin before would flash.
export default chip({ icon: '' });
