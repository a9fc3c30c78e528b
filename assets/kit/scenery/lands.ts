import { smallCrystals } from './crystals';
import type { RockTones, RoadTones } from './ground';
import { cloudFloor, dunes, lamps, marsh, nightCity, palace, sea, storm, volcanoes } from './horizons';
import { lantern } from './lights';
import { bareTree, bush, cactus, leaves, mushroom, palm, pine, tree } from './plants';
import { put, type Tones } from './put';
import { cloud } from './sky';

/** The colours and plants of a land. All maps and battlefields are the same drawings in the colours of their land. */
export interface Land {
  /** The colours of the sky from the top to the horizon, on the map and on the battlefield. */
  readonly sky: readonly [string, string, string, string];
  readonly fieldSky: readonly [string, string, string];
  /** The colour of the sun or the moon, if one is in the sky. */
  readonly sun?: string;
  /** The light around the sun, from its middle outwards. */
  readonly light: readonly [string, string, string];
  readonly cloud: string;
  /** The colours of two rows of hills on the map, each from top to foot, and of the hills on the battlefield. */
  readonly farHills: readonly [string, string];
  readonly nearHills: readonly [string, string];
  readonly fieldHills: readonly [string, string];
  /** What stands at the horizon in place of hills. */
  readonly horizon?: string;
  /** Clouds or mist on the open ground of the map. */
  readonly haze?: string;
  /** The colours of the ground, from the horizon to the viewer. */
  readonly ground: readonly [string, string, string, string, string];
  readonly fieldGround: readonly [string, string, string, string];
  /** The colours of light and dark patches and of grass. */
  readonly bright: string;
  readonly dim: string;
  /** Three kinds each. The first one has the most unusual colour. */
  readonly trees: readonly [string, string, string];
  readonly bushes: readonly [string, string, string];
  readonly pine: string;
  readonly rock: RockTones;
  readonly road: RoadTones;
  readonly pool: Tones;
  /** What falls into the pool; water unless given. */
  readonly fall?: Tones;
  readonly hasLotus?: boolean;
}

const SPECKS = '#FFF0B0';
const SAND: RoadTones = {
  face: ['#F9E2B8', '#F3CF98'],
  edge: '#FFF0CE',
  side: '#B5754E',
  stone: '#D9B384',
  shade: '#6E3A2E',
};

const sunsetValley: Land = {
  sky: ['#3A6FA0', '#8FB4B8', '#FFD9A0', '#FFAF78'],
  fieldSky: ['#4A6FA4', '#C79AB0', '#FFC796'],
  sun: '#FFFCEB',
  light: ['#FFF8D6', '#FFE3A0', '#FFD08A'],
  cloud: '#FFE0C4',
  farHills: ['#A98BB0', '#F6C29A'],
  nearHills: ['#9A6F96', '#EFA878'],
  fieldHills: ['#9C7CA8', '#F0B08A'],
  ground: ['#F8D07A', '#E3B552', '#B9B24A', '#7FA046', '#4F7F46'],
  fieldGround: ['#F4D583', '#C9C25C', '#86AE50', '#4E8450'],
  bright: '#FFF0A0',
  dim: '#7A7A2E',
  trees: [tree(leaves.red, SPECKS), tree(leaves.yellow, SPECKS), tree(leaves.orange, SPECKS)],
  bushes: [bush('#F6C95A', '#B9762E'), bush('#F0A04A', '#A8502E'), bush('#D9C95A', '#8A8A2E')],
  pine: pine(['#A9C97A', '#4F8A4E', '#2A5244']),
  rock: { top: ['#FFE08A', '#E5B24C', '#BE8A36'], cliff: ['#FFDDB4', '#DE9C78', '#8C5670'] },
  road: SAND,
  pool: ['#B4EADC', '#45A9B4', '#1F7A98'],
};

const greenSlope: Land = {
  sky: ['#3F8FD0', '#7FC4E8', '#C9ECF0', '#F4F3C8'],
  fieldSky: ['#4A9AD8', '#A9DCEC', '#F0F2CC'],
  sun: '#FFFEF0',
  light: ['#FFFCE0', '#FFF3B8', '#F4F3C8'],
  cloud: '#E4F4FA',
  farHills: ['#7FB8D0', '#D4EAC4'],
  nearHills: ['#6FAE9A', '#BFDF98'],
  fieldHills: ['#7FB8C4', '#CDE6B0'],
  ground: ['#D4EC84', '#AEDB68', '#86C458', '#5FA650', '#3F8250'],
  fieldGround: ['#D8EE8C', '#A6D664', '#70B654', '#3F8650'],
  bright: '#F2FFB0',
  dim: '#3E7A3E',
  trees: [
    tree(['#FFD0E0', '#F48AB0', '#B04A82'], '#FFF4F8'),
    tree(),
    tree(['#D8EE7A', '#8CBE46', '#4A7E38']),
  ],
  bushes: [bush(), bush('#C4E46A', '#5E9E3E'), bush('#F8B0CC', '#B85A8C')],
  pine: pine(),
  rock: { top: ['#DDF08C', '#9CCB5C', '#6AA44C'], cliff: ['#FFF0D4', '#D9B8A0', '#8C6A7E'] },
  road: SAND,
  pool: ['#C4F2EA', '#4FB6D0', '#2380AE'],
};

const fireflyWood: Land = {
  sky: ['#1B1E52', '#2F4A86', '#4F86A0', '#8CC4A8'],
  fieldSky: ['#22285E', '#3F6A94', '#84BCA4'],
  sun: '#FFFDE6',
  light: ['#FFFBD8', '#C8ECD0', '#8CC4A8'],
  cloud: '#A4C8D0',
  farHills: ['#35507E', '#6CA496'],
  nearHills: ['#2E466E', '#568C84'],
  fieldHills: ['#34507C', '#66A094'],
  ground: ['#6FAE84', '#4F9478', '#3A7A6C', '#2C6060', '#244A58'],
  fieldGround: ['#6CAA84', '#4A8E76', '#33706A', '#26505C'],
  bright: '#F4FF9C',
  dim: '#1E3E52',
  trees: [
    tree(['#C8A8F0', '#7E5CC0', '#463088'], '#F4FF9C'),
    tree(['#7ED0A0', '#3C8A7C', '#22505E'], '#F4FF9C'),
    tree(['#8CC8D8', '#4680A4', '#284C7C'], '#F4FF9C'),
  ],
  bushes: [bush('#6CC09A', '#2C6A68'), bush('#A88CDC', '#543A8C'), bush('#8CCCA0', '#3A7A70')],
  pine: pine(['#6CB49C', '#2C6E70', '#1C3E58']),
  rock: { top: ['#84C094', '#4E927C', '#32686A'], cliff: ['#B4B4DC', '#7474AC', '#443C7C'] },
  road: {
    face: ['#B8B4D8', '#A49CC8'],
    edge: '#D8D4F0',
    side: '#5E5490',
    stone: '#847CB0',
    shade: '#1E1A48',
  },
  pool: ['#A8F0E0', '#3C98B0', '#224E8C'],
};

const blueBay: Land = {
  sky: ['#2478BE', '#54B8DC', '#B4ECE4', '#FFF0C0'],
  fieldSky: ['#2C84C8', '#84D4E4', '#FCF0C4'],
  sun: '#FFFEF0',
  light: ['#FFFCE0', '#FFF0B4', '#FFF0C0'],
  cloud: '#DCF4F8',
  farHills: ['#5CB0D4', '#BCEADC'],
  nearHills: ['#3C94B8', '#8CD8D0'],
  fieldHills: ['#4CA4C8', '#A8E2D8'],
  ground: ['#FFF0B8', '#FCDFA0', '#F0CE8C', '#C8CE84', '#6CB490'],
  fieldGround: ['#FFF0BC', '#F8DC9C', '#DCCC88', '#84BC8C'],
  bright: '#FFFBDC',
  dim: '#B08A4E',
  horizon: sea(),
  trees: [palm(), tree(['#A4E89C', '#3CAC80', '#1C6C6C']), palm()],
  bushes: [bush('#9CE494', '#3A9A78'), bush('#FFB49C', '#C85A6A'), bush('#C4E88C', '#5CA85C')],
  pine: pine(['#94DCA4', '#349478', '#1C5C60']),
  rock: { top: ['#C4EC94', '#7CC474', '#489C68'], cliff: ['#FFF4DC', '#E8C4A4', '#9C7284'] },
  road: { ...SAND, face: ['#FFFAE4', '#FFF0CC'], edge: '#FFFFFF', side: '#C89C74' },
  pool: ['#C8FAF0', '#3CC0D0', '#1C80B8'],
};

const frostRidge: Land = {
  sky: ['#3E62A8', '#84AEDC', '#CCE4F4', '#F8E4F0'],
  fieldSky: ['#4A70B4', '#A8C8E8', '#F4E4F0'],
  sun: '#FFFFFF',
  light: ['#FFFFFF', '#FBEFF8', '#F8E4F0'],
  cloud: '#E8F0FA',
  farHills: ['#8CA8D8', '#E4E8F8'],
  nearHills: ['#7890C8', '#D4DCF4'],
  fieldHills: ['#8AA4D4', '#E0E6F8'],
  ground: ['#FFFFFF', '#EEF5FF', '#D8E6FA', '#B8CCEE', '#8CA4D8'],
  fieldGround: ['#FDFEFF', '#E2ECFC', '#BCD0F0', '#8CA6DA'],
  bright: '#FFFFFF',
  dim: '#7C94CC',
  trees: [
    tree(['#FFFFFF', '#B8D0F0', '#6C88C4'], '#FFFFFF'),
    tree(['#F4FAFF', '#A4C4EC', '#5878BC'], '#FFFFFF'),
    pine(['#FFFFFF', '#94BCDC', '#3C6494']),
  ],
  bushes: [bush('#FFFFFF', '#A4BCE4'), bush('#F0F8FF', '#94B0DC'), bush('#FFFFFF', '#B4C8EC')],
  pine: pine(['#F4FCFF', '#74A4C4', '#345880']),
  rock: { top: ['#FFFFFF', '#E0ECFC', '#B0C8EC'], cliff: ['#E4ECFC', '#94A8D8', '#54609C'] },
  road: {
    face: ['#D8D4E8', '#C4C0DC'],
    edge: '#F4F4FC',
    side: '#7C78A8',
    stone: '#A8A4C8',
    shade: '#3C3C78',
  },
  pool: ['#E4FCFF', '#84CCEC', '#3C80C0'],
  hasLotus: false,
};

/** A cloud that lies on the ground like a bush. */
const puff = (lower: string) => put(0, -6, cloud(lower, '#C8B4E4'), 0.42);

const cloudCity: Land = {
  sky: ['#4C74CC', '#94B8F0', '#DCD8FC', '#FFE8DC'],
  fieldSky: ['#5880D4', '#B8C8F4', '#FFE8E0'],
  sun: '#FFFEF4',
  light: ['#FFFEF0', '#FFF0D0', '#FFE8DC'],
  cloud: '#FFF0F4',
  farHills: ['#B4B4EC', '#FCE4EC'],
  nearHills: ['#C4B8F0', '#FFF0F0'],
  fieldHills: ['#BCB8EC', '#FFEAEC'],
  horizon: palace(),
  haze: cloudFloor('#D8D4FC', 0.9),
  ground: ['#FFFAF4', '#FBEEF4', '#ECE0F8', '#CCCCF4', '#A4B0E8'],
  fieldGround: ['#FFFAF4', '#F4E8F8', '#D0D0F4', '#A4B2E8'],
  bright: '#FFFFFF',
  dim: '#9C9CDC',
  trees: [
    tree(['#FFF0A8', '#FFC84C', '#C88420'], '#FFFBE0'),
    tree(['#FFE4F0', '#F8A4CC', '#B85C9C'], '#FFF4F8'),
    tree(['#D4F4E4', '#7CCCB4', '#3C8C94'], '#FFFFFF'),
  ],
  bushes: [puff('#D8D4FC'), puff('#F8D8F0'), bush('#FFF4C8', '#D8AC5C')],
  pine: pine(['#E0F8EC', '#84C8B8', '#44889C']),
  rock: { top: ['#FFFFFF', '#F4E8F8', '#D4CCF0'], cliff: ['#FFFFFF', '#D4CCF0', '#8C84C4'] },
  road: {
    face: ['#F4ECFC', '#DCD0F4'],
    edge: '#FFDC8C',
    side: '#A08CCC',
    stone: '#C4B4E4',
    shade: '#6C5CA4',
  },
  pool: ['#FFFFFF', '#B4DCF8', '#74A4E4'],
};

/** The colours of hills in lands whose own horizon hides them. */
const hills = (top: string, foot: string): Pick<Land, 'farHills' | 'nearHills' | 'fieldHills'> => ({
  farHills: [top, foot],
  nearHills: [top, foot],
  fieldHills: [top, foot],
});

export const fireAbyss: Land = {
  sky: ['#2A1240', '#6A1E4E', '#C43B3C', '#FF9A4A'],
  fieldSky: ['#34164A', '#9C2C4A', '#FF944C'],
  sun: '#FFF4B0',
  light: ['#FFE88C', '#FFB04A', '#FF9A4A'],
  cloud: '#C46A6C',
  ...hills('#54204E', '#CC5044'),
  horizon: volcanoes(),
  ground: ['#B8584C', '#8C4450', '#6C3650', '#50284C', '#381E42'],
  fieldGround: ['#B45850', '#844254', '#5E3050', '#3C2044'],
  bright: '#FF9A5C',
  dim: '#2A1238',
  trees: [
    tree(['#FFD46C', '#F4643C', '#9C1E3C'], '#FFF0A0'),
    bareTree('#FF9A5C', '#5C2448'),
    bareTree('#B46C94', '#4C2048'),
  ],
  bushes: [
    smallCrystals(['#FFF4BC', '#FFA23C', '#A8401C']),
    bush('#FF9A4A', '#A83040'),
    smallCrystals(['#FFD4B8', '#F4584C', '#7C1838']),
  ],
  pine: pine(['#8C5080', '#4C2858', '#2C1640']),
  rock: { top: ['#A8545C', '#743C54', '#4C284C'], cliff: ['#B47484', '#6C3C60', '#341C44'] },
  road: {
    face: ['#E0A488', '#C88878'],
    edge: '#F8C8A8',
    side: '#7C3C4C',
    stone: '#A8686C',
    shade: '#1E0C2C',
  },
  pool: ['#FFF08C', '#FF8A2C', '#D03430'],
  fall: ['#FFF8B4', '#FF9C34', '#FFE88C'],
  hasLotus: false,
};

const desertRoad: Land = {
  sky: ['#5C4C9C', '#C8749C', '#FFAC7C', '#FFE0A0'],
  fieldSky: ['#74549C', '#E88C88', '#FFD898'],
  sun: '#FFF8D8',
  light: ['#FFF4C0', '#FFC878', '#FFAC7C'],
  cloud: '#FFC4A0',
  ...hills('#D88468', '#F4BC84'),
  horizon: dunes(),
  ground: ['#FCE0A0', '#F8C87C', '#ECA864', '#CC8458', '#8C5450'],
  fieldGround: ['#FCE0A0', '#F4BC74', '#DC9860', '#945C54'],
  bright: '#FFF0BC',
  dim: '#B46C48',
  trees: [cactus(), palm(), cactus(['#D8E474', '#88A44C', '#4C6C48'])],
  bushes: [bush('#E8C46C', '#A47844'), cactus(), bush('#D8D47C', '#8C8C4C')],
  pine: palm(),
  rock: { top: ['#FCD494', '#F0A86C', '#C87C50'], cliff: ['#FFD8A8', '#D88C68', '#8C4C54'] },
  road: { ...SAND, face: ['#FFF0CC', '#FCDCA4'], side: '#A4644C' },
  pool: ['#A4F4E0', '#3CBCB8', '#1C7C98'],
};

const mistySwamp: Land = {
  sky: ['#2C4454', '#4C7478', '#7CA494', '#B4CCA4'],
  fieldSky: ['#345060', '#6C9488', '#B4CCA4'],
  sun: '#F4FCE0',
  light: ['#E4F4C8', '#B4D4AC', '#7CA494'],
  cloud: '#A4C0AC',
  ...hills('#4C7478', '#8CB09C'),
  horizon: marsh(),
  haze: cloudFloor('#7CA89C', 0.3),
  ground: ['#9CB884', '#74986C', '#547C60', '#3C6058', '#284850'],
  fieldGround: ['#9CB884', '#6C9068', '#4C7460', '#2C4C50'],
  bright: '#D8F49C',
  dim: '#24443C',
  trees: [
    bareTree('#A4B89C', '#5C7464'),
    tree(['#C4D87C', '#6C9454', '#34584C'], '#F4FF9C'),
    bareTree('#9CA4AC', '#545C74'),
  ],
  bushes: [mushroom(), bush('#B4C86C', '#4C7450'), mushroom('#C8A4F0', '#6C4CA4')],
  pine: bareTree(),
  rock: { top: ['#A4BC7C', '#70905C', '#4C6C54'], cliff: ['#BCC8AC', '#748C80', '#3C5458'] },
  road: {
    face: ['#CCBC94', '#B4A47C'],
    edge: '#E8DCB4',
    side: '#6C5C4C',
    stone: '#94846C',
    shade: '#1C3038',
  },
  pool: ['#C8E87C', '#6CA454', '#345C48'],
};

const thunderCliff: Land = {
  sky: ['#24244C', '#3C3C78', '#6464A8', '#A4A0D4'],
  fieldSky: ['#2C2C58', '#54549C', '#A4A0D4'],
  light: ['#C8C4F4', '#8C88CC', '#6464A8'],
  cloud: '#7C7CB4',
  ...hills('#3C3C74', '#7474B0'),
  horizon: storm(),
  ground: ['#A8A4D0', '#8480B8', '#64609C', '#484880', '#303464'],
  fieldGround: ['#A8A4D0', '#7C78B0', '#585890', '#34386C'],
  bright: '#FFF08C',
  dim: '#2C2C5C',
  trees: [
    pine(['#8CA4D0', '#48689C', '#283C70']),
    bareTree('#A49CC8', '#544C84'),
    pine(['#A4B4DC', '#5C74AC', '#30447C']),
  ],
  bushes: [
    smallCrystals(['#FFFBD0', '#FFC84C', '#B4742C']),
    smallCrystals(['#E4F0FF', '#8CA4F4', '#44509C']),
    bush('#8C9CD0', '#445490'),
  ],
  pine: pine(['#7C94C4', '#3C5890', '#203468']),
  rock: { top: ['#B8B4DC', '#8884BC', '#605C98'], cliff: ['#C8C8EC', '#7874AC', '#383870'] },
  road: {
    face: ['#D4CCE4', '#B8B0D0'],
    edge: '#F0ECFC',
    side: '#5C548C',
    stone: '#948CB8',
    shade: '#1C1C44',
  },
  pool: ['#D4F0FF', '#5CA4E4', '#2C54A8'],
};

/** A tree with a lantern under its crown. */
const lit = (tones: Tones) => tree(tones, '#FFE08C') + put(24, -22, lantern(0, 0), 0.5);

const nightTown: Land = {
  sky: ['#0E0A30', '#1C1450', '#342470', '#5C3C94'],
  fieldSky: ['#140E3C', '#2C1C64', '#5C3C94'],
  light: ['#5C3C94', '#4C3084', '#342470'],
  cloud: '#5C4890',
  ...hills('#2C1C64', '#5C3C94'),
  horizon: nightCity(),
  ground: ['#5C4490', '#4C3880', '#3C2C70', '#2C205C', '#1C1444'],
  fieldGround: ['#5C4490', '#48347C', '#342668', '#1E164A'],
  bright: '#FFD46C',
  dim: '#180E3C',
  trees: [
    lit(['#9C7CD8', '#5C3CA0', '#2C1C64']),
    tree(['#7C74C8', '#443C90', '#201C5C'], '#FFE08C'),
    lit(['#C47CC8', '#783C90', '#3C1C5C']),
  ],
  bushes: [bush('#7C5CB4', '#342468'), bush('#A45CA4', '#4C2464'), put(0, -18, lantern(0, 0), 0.6)],
  pine: pine(['#7C6CBC', '#3C3080', '#1C1450']),
  rock: { top: ['#7C5CB0', '#543C8C', '#342468'], cliff: ['#9C84CC', '#5C4494', '#28185C'] },
  road: {
    face: ['#A48CC8', '#8C74B4'],
    edge: '#FFD88C',
    side: '#4C347C',
    stone: '#74589C',
    shade: '#0E0830',
  },
  pool: ['#FFE8A4', '#7C6CD0', '#342880'],
  fall: ['#E4DCFF', '#8C7CE0', '#D4C8FF'],
};

const cloudPeak: Land = {
  sky: ['#1C2C74', '#5458AC', '#D48CB4', '#FFD09C'],
  fieldSky: ['#28347C', '#9C78B4', '#FFC89C'],
  light: ['#FFF0C0', '#FFC89C', '#D48CB4'],
  cloud: '#F4B4B4',
  ...hills('#B49CD8', '#F4B48C'),
  horizon: lamps(),
  haze: cloudFloor('#D4C0EC', 0.9),
  ground: ['#FFF0DC', '#F4DCEC', '#D8C4EC', '#ACA4DC', '#7478BC'],
  fieldGround: ['#FFF0DC', '#ECD4EC', '#BCB0E0', '#7C80C4'],
  bright: '#FFFFFF',
  dim: '#9C8CCC',
  trees: [
    lit(['#FFF0A8', '#FFB45C', '#C8643C']),
    lit(['#FFE4E4', '#F494AC', '#A84C8C']),
    lit(['#E4E0FF', '#A49CE4', '#5C58B0']),
  ],
  bushes: [puff('#E4CCF4'), puff('#FFD8C4'), puff('#CCC8F4')],
  pine: lit(['#FFF0A8', '#FFB45C', '#C8643C']),
  rock: { top: ['#FFFFFF', '#FCE8EC', '#D8C4E8'], cliff: ['#FFF4E4', '#D4B4D8', '#7C6CB4'] },
  road: {
    face: ['#ECE4FA', '#D4C8F0'],
    edge: '#FFE49C',
    side: '#9480C4',
    stone: '#B8A4DC',
    shade: '#54488C',
  },
  pool: ['#FFE4C0', '#C49CDC', '#5C64C0'],
};

/** The lands in the order of the campaign's chapters. */
export const lands = [
  greenSlope,
  fireflyWood,
  sunsetValley,
  blueBay,
  frostRidge,
  cloudCity,
  fireAbyss,
  desertRoad,
  mistySwamp,
  thunderCliff,
  nightTown,
  cloudPeak,
] as const;
