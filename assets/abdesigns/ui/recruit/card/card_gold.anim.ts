import { turn } from './turns';

export default turn({ wait: 1, shakes: true, jump: 1.4 });
