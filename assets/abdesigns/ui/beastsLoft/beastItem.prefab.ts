import { beastHead } from './pieces';

const head = beastHead();
head.with('ListItem');
export default head.node;
