import { beastSlot } from './pieces';

const slot = beastSlot();
slot.with('ListItem');
export default slot.node;
