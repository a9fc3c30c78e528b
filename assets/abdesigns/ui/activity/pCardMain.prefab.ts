import { tabHelp } from '../../../kit';
import { node, prefab } from '../../../prefab';

const pCard7Node = node({ name: 'week', at: [-174, 0] });
const pCard30Node = node({ name: 'month', at: [174, 0] });

const root = node({ size: [720, 1280] }, [pCard7Node, pCard30Node, tabHelp(3140037)]);
root.with('Widget', { isAlignTop: true, isAlignBottom: true });
export default root.with('PCardView', {
  pCard7Node,
  pCard30Node,
  cardPfb: prefab('ui/activity/pCardItem'),
});
