import { column, richLine } from './lines';
import { beastHead } from './pieces';
import { risen } from './risen';

const preBeastItem = beastHead({ name: 'before', at: [-150, 0] });
const nextBeastItem = beastHead({ name: 'after', at: [96, 14], scale: 1.4 });
const descLy = column(richLine(560, { fontSize: 25, dark: true }), { name: 'words', at: [0, 90] }, 8);
const { root, preLvLb, nextLvLb } = risen(preBeastItem, nextBeastItem, descLy, 340);

export default root.with('BeastLvUpSuccesUI', { preBeastItem, nextBeastItem, preLvLb, nextLvLb, descLy });
