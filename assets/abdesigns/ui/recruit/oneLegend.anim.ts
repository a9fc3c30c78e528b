import { opening } from './openings';

export default opening({ ten: false, legend: true });
