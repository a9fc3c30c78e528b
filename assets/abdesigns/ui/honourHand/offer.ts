import {
  assetItem,
  button,
  COMMON,
  image,
  label,
  labelOf,
  listAcross,
  sideBySide,
  states,
} from '../../../kit';
import { textColours } from '../../../kit/colours';
import { ITEM_SIZE } from '../../../kit/measures';
import { type AnyHandle, call, type Handle, node } from '../../../prefab';

type Place = readonly [x: number, y: number];

interface Places {
  title: Place;
  worth: Place;
  rewards: Place;
  pay: Place;
  /** Size of an item. */
  size: number;
  /** Width of the row of items. */
  width: number;
  /** The offer stands on paper instead of dark ground. */
  onPaper?: boolean;
}

/** The value and the price of a book's paid rewards: pieces for both forms of the offer, the strip and the window. */
export function offer({ title, worth, rewards, pay, size, width, onPaper = false }: Places) {
  const spType = image('ui/honourHand/img/nzhh_word_01', { name: 'title', at: title, scale: 0.56 });
  const resIcon = image(`${COMMON}/diamond`, { name: 'icon', size: [40, 40] });
  const resNum = label({ name: 'num', style: onPaper ? 'sum' : 'amount' });
  const value = sideBySide({ name: 'worth', at: worth, gap: 6 }, [
    label({ text: '总价值', style: onPaper ? 'body' : 'light', fontSize: onPaper ? 26 : 22 }),
    resIcon,
    resNum,
  ]);
  const reward = node({ size: [size, size] }, [assetItem({ scale: size / ITEM_SIZE })]);
  reward.with('Button');
  reward.with('ListItem');
  const list = listAcross({
    name: 'rewards',
    size: [width, size + 9],
    at: rewards,
    gap: 10,
    row: reward,
    centred: onPaper,
  });
  const btnPay = onPaper
    ? button('yellow', { name: 'pay', width: 260, size: 'large', at: pay })
    : button('yellow', { name: 'pay', width: 170, size: 'small', at: pay });
  const buySuc = label({ name: 'bought', text: '已解锁', style: onPaper ? 'heading' : 'name', at: pay });
  const theme = node({ name: 'theme' });
  const stateView = theme.with(
    'StateView',
    states({
      of: resNum,
      colour: onPaper ? [textColours.heading, textColours.heading] : [textColours.onDark, '#BDF3FF'],
    }),
  );
  return {
    pieces: [spType, value, list, btnPay, buySuc] satisfies AnyHandle[],
    /** Adds the view with its fields to the screen. */
    show(root: AnyHandle): Handle<Components['Honour/UIHonourUnlock']> {
      const view = root.with('Honour/UIHonourUnlock', {
        list,
        resNum,
        resIcon,
        btnPay: btnPay.node,
        payTx: labelOf(btnPay),
        spType,
        buySuc: buySuc.node,
        stateView,
      });
      btnPay.set({ clickEvents: [call(view, 'onClickPayTipsView')] });
      return view;
    },
  };
}
