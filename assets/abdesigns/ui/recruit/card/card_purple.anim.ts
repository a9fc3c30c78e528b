import { turn } from './turns';

export default turn({ wait: 0.6, shakes: true, jump: 1.24 });
