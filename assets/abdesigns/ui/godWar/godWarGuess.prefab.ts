import {
  assetItem,
  button,
  COMMON,
  image,
  label,
  panel,
  popup,
  SCREENS,
  sideBySide,
  states,
} from '../../../kit';
import { textColours } from '../../../kit/colours';
import { PRESS_SCALE } from '../../../kit/pieces/touch';
import { call } from '../../../prefab';
import { calls } from './pieces';

/* Bets on the winner of a match: one player and one stake. */

const PRICE = [232, 80] as const;

function price(name: string, y: number) {
  const on = image(`${COMMON}/tab_on`, { name: 'chosen', size: PRICE });
  const icon = image(`${COMMON}/coin`, { name: 'icon', size: [48, 48] });
  const num = label({ name: 'num', style: 'sum' });
  const face = image(`${COMMON}/tab`, { name, at: [0, y], size: PRICE });
  const word = label({ name: 'word', text: '花费', style: 'caption', fontSize: 24 });
  face.add(on, sideBySide({ gap: 8 }, [word, icon, num]));
  const tap = face.with('Button', { pressScale: PRESS_SCALE });
  const state = face.with(
    'StateView',
    states(
      { of: on, shown: [false, true] },
      ...[word, num].map((of) => ({ of, colour: [textColours.heading, textColours.onTab] })),
    ),
  );
  return { tap, state, icon, num };
}

function side(name: string, x: number) {
  const head = assetItem({ name: 'head', at: [0, 140], scale: 1.2 });
  const powerLb = label({ name: 'power', style: 'sum' });
  const [first, second] = [price('item', -66), price('coin', -158)];
  const ground = image(`${COMMON}/row`, { name, at: [x, 64], size: [270, 440] });
  ground.add(
    image('ui/tysys/sysgodwar/img/zszz_gz', { at: [0, 140], scale: 1.26 }),
    head,
    sideBySide({ at: [0, 14], gap: 4 }, [image(`${SCREENS}/swords`, { size: [32, 32] }), powerLb]),
    first.tap,
    second.tap,
  );
  const pit = ground.with('GodWarGuessPit', {
    head,
    powerLb,
    price1Sp: first.icon,
    price1Lb: first.num,
    price1State: first.state,
    price2Sp: second.icon,
    price2Lb: second.num,
    price2State: second.state,
  });
  first.tap.set({ clickEvents: [call(pit, 'onClickPrice1')] });
  second.tap.set({ clickEvents: [call(pit, 'onClickPrice2')] });
  return pit;
}

const [leftPit, rightPit] = [side('left', -156), side('right', 156)];
const explainLb = label({ name: 'explain', at: [0, -214], size: [600, 40] });
const hint = label({
  text: '选好一方和花费，就能看到奖励。花钻石的奖励更多',
  style: 'caption',
  at: [0, -180],
});
const confirm = button('yellow', { name: 'confirm', text: '确定竞猜', width: 270, size: 'large' });
const advert = button('green', {
  name: 'advert',
  text: '视频翻倍',
  width: 270,
  size: 'large',
  at: [-150, -300],
});
confirm.source.fields.at = [0, -300];
const window = panel({ title: '胜负竞猜', help: 3140058, size: [672, 800] }, [
  leftPit,
  rightPit,
  image('ui/duel/img/versus', { at: [0, 192], scale: 0.86 }),
  hint,
  explainLb,
  advert,
  confirm,
]);
const root = popup(window);
root.with(
  'StateView',
  states(
    { of: advert, shown: [false, true] },
    {
      of: confirm,
      at: [
        [0, -300],
        [150, -300],
      ],
    },
  ),
);
const view = root.with('GodWarGuessView', { leftPit, rightPit, explainLb });
calls(confirm, view, 'onClickCoin');
calls(advert, view, 'onClickAd');
export default view;
