import { turn } from './turns';

export default turn({ wait: 0.34, jump: 1.08 });
