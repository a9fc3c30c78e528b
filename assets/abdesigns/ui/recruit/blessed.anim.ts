import { turn } from './card/turns';

export default turn({ wait: 0.1, jump: 1.16 });
