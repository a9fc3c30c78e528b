import { label } from '../../../kit';
import { choice } from '../tysys/sysstone/pieces';

/** A button to sort or filter by an attribute. Three fit into a row of 616. */
export function sortChoice() {
  const attrName = label({ name: 'Label', style: 'heading', fontSize: 23, size: [176, 40] });
  const { root, btn1, stateView } = choice(196, attrName);
  return root.with('HeroStone/UIHeroStoneAttrCombo', { attrName, btn1, stateView });
}
