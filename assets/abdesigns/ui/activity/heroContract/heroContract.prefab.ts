import {
  button,
  COMMON,
  countDown,
  image,
  label,
  page,
  scene,
  sheet,
  sideBySide,
  states,
  touchable,
} from '../../../../kit';
import { heroPlace, rings } from './pair';

/* A contract with a strong guest hero for a week. One of the player's heroes must vouch for the guest. */

const QY = 'ui/activity/heroContract/qyImg';

const heroSpr = image(`${QY}/contract_hero_20`, { name: 'guest', anchor: [0.5, 0], at: [0, -30] });
const heroDesSpr = image(`${QY}/contract_words_20`, { name: 'title', at: [0, -106] });
const timeLabel = countDown({ name: 'time', style: 'light' });
const time = sideBySide({ at: [0, -170], gap: 8 }, [label({ text: '剩余时间', style: 'light' }), timeLabel]);

const Y = -108;
const own = heroPlace('own', '担保的英雄', [-170, Y]);
const guest = heroPlace('qyHero', '契约英雄', [170, Y]);
own.item.with('Button');
const plus = touchable(
  { name: 'choose', at: [-170, Y], size: [139, 139] },
  image('ui/icon/quality/cm_bag_00', { size: [139, 139] }),
  image(`${COMMON}/plus`, { scale: 1.4 }),
);
const ljSpr = rings([0, Y], true);
const xsSpr = image(`${COMMON}/flag`, { name: 'limited', at: [210, Y + 62], scale: 1.1 }).add(
  label({ text: '限时', style: 'flag', at: [4, 0] }),
);
const words = label({ text: '契约英雄与担保的英雄同级同星', at: [0, -244] });
const clickQyBtn = button('yellow', {
  name: 'sign',
  text: 3192002,
  width: 340,
  size: 'large',
  at: [0, -326],
});

const root = page(
  {
    title: 7104089,
    help: 3140016,
    head: [heroDesSpr, time],
    scene: scene({ ground: 'ui/bigBG/yx_img_bg5', height: 640 }, [heroSpr]),
    foot: [],
  },
  [
    sheet({ height: 400 }, [
      own.item,
      own.words,
      plus,
      guest.item,
      guest.words,
      ljSpr,
      xsSpr,
      words,
      clickQyBtn,
    ]),
  ],
);
const stateUI = root.with(
  'StateView',
  states({ of: plus, shown: [true, false] }, { of: own.item, shown: [false, true] }),
);
export default root.with('HeroContractUI', {
  heroSpr,
  heroDesSpr,
  choiceHeroComp: own.item,
  qyHeroComp: guest.item,
  choiceHeroBtn: plus,
  clickQyBtn,
  timeLabel: timeLabel.get('Label'),
  stateUI,
  ljSpr,
  xsSpr,
});
