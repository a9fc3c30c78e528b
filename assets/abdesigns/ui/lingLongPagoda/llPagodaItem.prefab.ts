import type { SizeMode } from '../../../../src/engine';
import { AS_NEEDED, image, label, LINE, lock, redDot, SCREENS, states, touchable } from '../../../kit';
import { textColours } from '../../../kit/colours';
import { textStyles } from '../../../kit/pieces/text';
import { PAGODA } from '../../../kit/scenery';
import { type AnyHandle, node } from '../../../prefab';

/* A floor of the pagoda. Its parts are placed from the lower edge, because floors with a treasure are higher. */

const OWN_SIZE: SizeMode.TRIMMED = 1;
const IMG = 'ui/lingLongPagoda/img';
const { width, floor, feet } = PAGODA;
/** The y of the middle of the board below the balcony. */
const BOARD = feet - 52;

const bgSp = node({ name: 'ground', anchor: [0.5, 0] }).with('Sprite', { sizeMode: OWN_SIZE });
const lit = image(`${IMG}/floor_lit`, { name: 'light', anchor: [0.5, 0] });
const lineSp = node({ name: 'line', at: [0, feet - 7] }).with('Sprite', { sizeMode: OWN_SIZE });

const heroSp = node({ name: 'beaten', anchor: [0.5, 0], at: [0, feet], scale: 0.5 }).with('Sprite', {
  sizeMode: OWN_SIZE,
  grey: true,
});
const skeleton = node({ name: 'figure' }).with('Skeleton').with('SkeletonComponent');
const guard = node({ name: 'guard', at: [0, feet] }, [skeleton]);
const tick = image(`${SCREENS}/got`, { name: 'passed', at: [0, feet + 74], scale: 1.3 });
const closed = lock({ name: 'ahead', at: [0, feet + 80], scale: 1.4 });

const layerLb = label({ name: 'Label', style: 'pill', fontSize: 27, size: [108, 40] });
const plate = image(`${SCREENS}/pill`, { name: 'sign', at: [-214, BOARD], size: [124, 48] }).add(layerLb);
const loReward = node({ name: 'rewards', at: [72, BOARD], size: [0, 74] });
loReward.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX: 12, alignVertical: true });

const round = (name: string, x: number): AnyHandle & ReturnType<typeof touchable> =>
  touchable({ name, at: [x, BOARD] }, image(`${IMG}/${name}`, { size: [60, 60] }));
const btnRecord = round('records', 246);
const btnReward = round('gifts', 160);

const addPrefabBox = node({ name: 'box' }).with('AddPrefabComp', {
  prefabUrl: 'db://assets/abdesigns/ui/tysys/BOX_ANI/pagodaBox.prefab',
  addResToEntity: true,
});
const boxSwing = addPrefabBox.node.with('Swing', {
  targetNode: addPrefabBox.node,
  duration: 0.3,
  radius: 7,
  boutNum: 3,
  openRepeat: true,
  repeatNum: -1,
  repeatDis: 1.4,
});
const boxRed = redDot({ at: [66, 60] });
boxRed.with('RedNodeComp', { redName: 'llpagoReward' });
const btnBox = touchable({ name: 'roofBox', at: [0, 520], size: [170, 170] }, addPrefabBox.node, boxRed);

const root = node({ name: 'floor', anchor: [0.5, 0], size: [width, floor] }, [
  bgSp,
  lit,
  lineSp,
  heroSp,
  guard,
  tick,
  closed,
  plate,
  loReward,
  btnReward,
  btnRecord,
  btnBox,
]);
/** The states by the player's progress: won, next, ahead, and the foot of the tower. */
const passState = root.with(
  'StateView',
  states(
    { of: bgSp, tint: ['#FFFFFF', '#FFFFFF', '#BFB2D0', '#FFFFFF'] },
    { of: lit, shown: [false, true, false, false] },
    { of: tick, shown: [true, false, false, false] },
    { of: closed, shown: [false, false, true, false] },
    {
      of: plate,
      shown: [true, true, true, false],
      image: [`${SCREENS}/pill`, `${SCREENS}/pill_next`, `${SCREENS}/pill`, null],
    },
    { of: layerLb, colour: [textColours.onDark, textStyles.pillNext.colour, textColours.onDark, null] },
    { of: loReward, shown: [false, true, false, false] },
    { of: btnReward, shown: [false, false, true, false] },
    { of: btnRecord, shown: [true, true, true, false] },
  ),
);
/** The states: the foot of the tower, a floor, a floor with a treasure. */
const bgState = btnBox.node.with('StateView', states({ of: btnBox, shown: [false, false, true] }));

export default root.with('Pagoda/UIllPagodaItem', {
  passState,
  bgState,
  bgSp,
  lineSp,
  layerLb,
  loReward,
  heroSp,
  skeleton,
  btnRecord,
  btnReward,
  btnBox,
  addPrefabBox,
  boxSwing,
});
