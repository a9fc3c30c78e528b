import type { ResourceBarItem } from '../../../../src/ui/composite/ResourceBarsComp';
import { belowNotch, chips } from '../../../kit';
import { TOUCH } from '../../../kit/measures';
import { type Handle, node } from '../../../prefab';

const DIAMOND = 21;

/** Shows the player's currency for this kind of blessing beside the page's title. Adds it to the root of a tab. */
export function purse<T>(
  root: Handle<T>,
  { proId, subId }: ResourceBarItem,
): Handle<Components['ResourceBarsComp']> {
  const parentNode = chips({ at: [344, 0] });
  const top = belowNotch(node({ name: 'purse', size: [720, TOUCH] }, [parentNode]));
  root.add(top);
  const compList = [
    { proId, subId },
    { proId: DIAMOND, isShowAddBtn: true },
  ];
  return root.with('ResourceBarsComp', { parentNode, compList });
}
