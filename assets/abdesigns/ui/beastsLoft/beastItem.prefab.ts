import { beastHead } from './pieces';

// Small enough for six pets in a row.
const head = beastHead({ scale: 0.92 });
head.with('ListItem');
export default head.node;
