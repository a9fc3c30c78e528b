import {
  atBottom,
  belowNotch,
  button,
  chips,
  image,
  label,
  labelOf,
  notice,
  SCREENS,
  sign,
  slot,
  tabHelp,
} from '../../../../kit';
import { TOUCH } from '../../../../kit/measures';
import { node } from '../../../../prefab';

/* Exchanges shards for stones: a random one, or one of the player's choice. */

function way(tone: 'blue' | 'yellow', picture: string, x: number, words: string) {
  const btn = button(tone, { text: ' ', width: 290, size: 'large', at: [x, 0] });
  const resIcon = slot({ name: 'icon', at: [x - 52, 84], size: [48, 48] });
  const resNum = label({ name: 'num', style: 'number', align: 'left', at: [x - 20, 84] });
  const face = node({ name: 'way', at: [x, 60], size: [320, 320] }, [
    image(`${SCREENS}/card_light`, { at: [0, 76], scale: 0.86 }),
    image(picture, { at: [0, 76], scale: 2.1 }),
    sign(words, { at: [0, -48] }),
  ]);
  const item = face.with('StoneExchange/UIStoneExchangeItem', {
    resIcon,
    resNum,
    btnInfo: labelOf(btn),
    btn,
  });
  return { item, action: [notice([164, 44], { at: [x, 84] }), resIcon, resNum, btn] };
}
const any = way('blue', 'ui/icon/item/item_12', -172, '1至5星灵石');
const chosen = way('yellow', 'ui/icon/item/item_13', 172, '自选6星灵石');
const [item1, item2] = [any.item, chosen.item];

const parentNode = chips({ at: [344, 0] });
const purse = belowNotch(node({ name: 'purse', size: [720, TOUCH] }, [parentNode]), 62);
/** The choices on the stage of the hall. */
const ways = node({ name: 'ways', at: [0, -60], size: [720, 400] }, [item1, item2]);
const actions = atBottom(node({ name: 'actions', size: [720, 96] }, [...any.action, ...chosen.action]), 180);
const root = node({ size: [720, 1280] }, [ways, actions, purse, tabHelp(3140021)]);
root.with('Widget', { isAlignTop: true, isAlignBottom: true });
root.with('ResourceBarsComp', { parentNode });

export default root.with('StoneExchange/UIStoneExchangeMainView', { item1, item2 });
