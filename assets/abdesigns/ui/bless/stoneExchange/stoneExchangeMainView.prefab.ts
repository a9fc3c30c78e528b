import { belowNotch, button, chips, image, label, labelOf, SCREENS, slot } from '../../../../kit';
import { TOUCH } from '../../../../kit/measures';
import { node } from '../../../../prefab';

/* Shards become stones: any of them, or one of choice. */

function way(tone: 'blue' | 'yellow', picture: string, x: number, words: string) {
  const btn = button(tone, { text: ' ', width: 250, size: 'large', at: [0, -178] });
  const resIcon = slot({ name: 'icon', at: [-52, -94], size: [48, 48] });
  const resNum = label({ name: 'num', style: 'number', align: 'left', at: [-20, -94] });
  const face = node({ name: 'way', at: [x, 60], size: [320, 480] }, [
    image(`${SCREENS}/card_light`, { at: [0, 76], scale: 0.86 }),
    image(picture, { at: [0, 76], scale: 2.1 }),
    label({ text: words, style: 'name', fontSize: 23, at: [0, -44] }),
    resIcon,
    resNum,
    btn,
  ]);
  return face.with('StoneExchange/UIStoneExchangeItem', { resIcon, resNum, btnInfo: labelOf(btn), btn });
}
const item1 = way('blue', 'ui/icon/item/item_12', -172, '1至5星灵石');
const item2 = way('yellow', 'ui/icon/item/item_13', 172, '自选6星灵石');

const parentNode = chips({ at: [344, 0] });
const purse = belowNotch(node({ name: 'purse', size: [720, TOUCH] }, [parentNode]), 62);
/** On the stage of the house. */
const ways = node({ name: 'ways', at: [0, -100], size: [720, 560] }, [item1, item2]);
const root = node({ size: [720, 1280] }, [ways, purse]);
root.with('Widget', { isAlignTop: true, isAlignBottom: true });
root.with('ResourceBarsComp', { parentNode });

export default root.with('StoneExchange/UIStoneExchangeMainView', { item1, item2 });
