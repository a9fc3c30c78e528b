import { chip } from '../../../../kit';

// no icon at first: code sets the currency's icon, and a default one would flash before
export default chip({ icon: '' });
