import { opening } from './openings';

export default opening({ ten: true, legend: false });
