import { SysDefine } from '../../../../src/base/SysDefine';
import { atTop, avatar, button, image, label, lock, opens, page, redDot, states } from '../../../kit';
import { SCREEN } from '../../../kit/measures';
import { PRESS_SCALE } from '../../../kit/pieces/touch';
import { node } from '../../../prefab';

/* The hall of rankings: a card for each ranking, with its leader. */

/** The background of each card. The rankings of the peoples bring their own. */
const GROUNDS = ['card_wide', 'card', 'card', 'card', 'phb_img_04', 'phb_img_05', 'phb_img_07'] as const;
/** How much a card may grow on taller screens. */
const GROWS = 96;
const ALL_SIDES = { isAlignTop: true, isAlignBottom: true, isAlignLeft: true, isAlignRight: true };

const card = (ground: (typeof GROUNDS)[number], i: number) => {
  const wide = i === 0;
  const at = [wide ? 0 : i % 2 ? -178 : 178, 358 - 240 * Math.ceil(i / 2)] as const;
  const left = wide ? -150 : -84;
  const start = left + (wide ? 100 : 70);
  const size = [wide ? 696 : 340, 216] as const;
  const bgSp = image(`ui/rank/img/${ground}`, { name: 'ground', size });
  bgSp.with('Widget', ALL_SIDES);
  const titleSp = image('ui/rank/img/phb_fonts_08', {
    name: 'title',
    at: [0, -32],
    scale: 0.56,
    hidden: true,
  });
  const head = avatar({ name: 'head', at: [left, -26], scale: wide ? 1.12 : 0.92 });
  const playName = label({
    name: 'player',
    style: 'name',
    fontSize: wide ? 32 : 24,
    align: 'left',
    at: [start, -8],
  });
  const num = label({
    name: 'value',
    style: 'amount',
    fontSize: wide ? 27 : 22,
    colour: '#FFDB6B',
    align: 'left',
    at: [start, wide ? -52 : -44],
  });
  const icon = image('ui/icon/hero_country/icon_zhenying_1', {
    name: 'icon',
    at: [-140, -32],
    size: [44, 44],
    hidden: true,
  });
  const closed = node({ name: 'nobody', at: [0, -26] }, [
    lock({ at: [-64, 0] }),
    label({ text: '虚位以待', style: 'name', fontSize: 24, align: 'left', at: [-30, 0] }),
  ]);
  const red = atTop(redDot({ at: [wide ? 334 : 156, 96] }), -4);
  const headline = atTop(node({ name: 'headline', size: [0, 0] }, [titleSp, icon]));
  const face = node({ name: `card${i}`, at, size }, [bgSp, headline, head, playName, num, closed, red]);
  const there = [true, false, false];
  const stateView = face.with('StateView', {
    ...states(
      { of: head, shown: there },
      { of: playName, shown: there },
      { of: num, shown: there },
      { of: closed, shown: [false, true, false] },
    ),
    // empty until the server has told the leader
    _curstate: 2,
  });
  return face.with('Rank/UIRankCityItem', {
    bgSp,
    titleSp,
    playName,
    num,
    head,
    btn: face.with('Button', { pressScale: PRESS_SCALE }),
    icon,
    redcom: red.with('RedNodeComp'),
    stateView,
  });
};

const uiRankCityItem = GROUNDS.map(card);
const strongest = button('blue', { name: 'strength', text: '英雄强度', width: 210, at: [-110, -4] });
const fame = button('yellow', {
  name: 'fame',
  text: '名人堂',
  icon: 'ui/icon/sys_icon/sys_114',
  width: 320,
  at: [176, -4],
});
const cards = node({ name: 'cards', size: SCREEN }, uiRankCityItem);
cards.with('Widget', { isAlignTop: true, isAlignBottom: true });
cards.with('TallRows', { things: uiRankCityItem.map((one) => one.node), startHgt: SCREEN[1], most: GROWS });
const root = page({ title: 7104008, help: 3140061, foot: [strongest, fame] }, [cards]);
root.with('ClickOptComp', { optItems: [opens(strongest, SysDefine.S75)] });
export default root.with('Rank/UIRankMainCity', { uiRankCityItem, v_btn_fame: fame });
