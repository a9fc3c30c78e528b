import { ActionType } from '../../../../src/battle/engine/defs/DuelEnums';
import {
  atBottom,
  belowNotch,
  button,
  image,
  label,
  notice,
  pill,
  plaque,
  screen,
  SCREENS,
  sign,
  states,
  touchable,
} from '../../../kit';
import { sites } from '../../../kit/scenery';
import { type AnyHandle, asset, call, node } from '../../../prefab';
import { SHOWN_SITES, SITE_NAMES } from './places';

/* The first screen of a new player: the town and the first map. Its only button leads to the first fight. */

const ART = 'ui/fakeUI/img';

/** Places a piece. x and y count from the upper left corner of 720 x 1280. */
function put<H extends AnyHandle>(x: number, y: number, piece: H): H {
  piece.source.fields.at = [x - 360, 640 - y];
  return piece;
}

// the town, with heroes who wait for the player

const hero = (x: number, y: number, unit: number, scale: readonly [number, number]) => {
  const figure = node({ scale }).with('Skeleton', { data: asset('SkeletonData', `spine/${unit}`) });
  figure.with('SkeletonAutoPlayAction', { actionList: [ActionType.stand] });
  return put(x, y, figure);
};
const signs = SHOWN_SITES.map((name) =>
  put(sites[name].sign[0], sites[name].sign[1] + 18, sign(SITE_NAMES[name], { scale: 0.94 })),
);
const heroes = [
  hero(246, 1004, 2004, [0.8, 0.8]),
  hero(506, 1000, 7004, [-0.8, 0.8]),
  hero(366, 1030, 1005, [1, 1]),
];
const town = node({ name: 'town', size: [720, 1280] }, [image(`${ART}/town`), ...signs, ...heroes]);

// the map, on which only the first pass is open

const CLOSED = [
  [256, 942, 1.08],
  [156, 868, 1.04],
  [210, 774, 1],
  [392, 730, 0.95],
  [550, 650, 0.94],
  [436, 542, 0.92],
  [256, 490, 0.84],
] as const;
const closed = CLOSED.map(([x, y, scale], i) =>
  put(x, y, image(`${SCREENS}/pass_locked`, { scale }).add(pill(`1-${i + 2}`, { at: [0, -46] }))),
);
const map = node({ name: 'map', size: [720, 1280], hidden: true }, [
  image(`${ART}/map`),
  put(372, 330, image(`${SCREENS}/pass_last`)),
  put(372, 411, pill('1-9', { scale: 0.86 })),
  ...closed.toReversed(),
  put(404, 1004, image(`${SCREENS}/pass_light`)),
  put(404, 1004, image(`${SCREENS}/pass_next`)),
  put(514, 1016, pill('1-1', { next: true })),
]);

// parts of both pages

const story = node({ size: [640, 150] }, [
  notice([640, 100], { at: [0, -26] }),
  label({ text: 7103001, style: 'light', fontSize: 23, at: [0, -36], size: [590, 64] }),
  plaque(7103000, { width: 260, at: [0, 34] }),
]);
const start = put(
  360,
  1098,
  button('yellow', { name: 'btnFight', text: '开始战斗', size: 'large', width: 320 }),
);

const place = (button: string, name: string, icon: string, x: number) => {
  const rest = node({}, [
    image(icon, { at: [0, 13], size: [66, 66] }),
    label({ text: name, style: 'pageTab', at: [0, -41] }),
  ]);
  const chosen = node({}, [
    image(`${SCREENS}/menu_place`, { at: [0, 11] }),
    image(icon, { at: [0, 24], size: [78, 78] }),
    label({ text: name, style: 'menuOn', at: [0, -37] }),
  ]);
  return { tab: touchable({ name: button, at: [x, 0], size: [240, 120] }, rest, chosen), rest, chosen };
};
const [toTown, toMap] = [
  place('btnTown', '主城', `${ART}/home`, -120),
  place('btnMap', '征战', `${ART}/campaign`, 120),
];
const menu = node({ size: [720, 120] }, [image(`${SCREENS}/menu`), toTown.tab, toMap.tab]);

const root = screen(town, map, belowNotch(story, 24), atBottom(start, 134), atBottom(menu));
const stateView = root.with(
  'StateView',
  states(
    { of: town, shown: [true, false] },
    { of: map, shown: [false, true] },
    { of: toTown.chosen, shown: [true, false] },
    { of: toTown.rest, shown: [false, true] },
    { of: toMap.chosen, shown: [false, true] },
    { of: toMap.rest, shown: [true, false] },
  ),
);
const view = root.with('FakeMainView', { stateView });
toTown.tab.set({ clickEvents: [call(view, 'onClickTab', '0')] });
toMap.tab.set({ clickEvents: [call(view, 'onClickTab', '1')] });
start.set({ clickEvents: [call(view, 'onClickStartDuel')] });

export default root;
