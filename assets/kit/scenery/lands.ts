import type { RockTones, RoadTones } from './ground';
import { bush, leaves, pine, tree } from './plants';
import type { Tones } from './put';

/** The colours and plants of a land. All maps and battlefields are the same drawings in the colours of their land. */
export interface Land {
  /** The colours of the sky from the top to the horizon, on the map and on the battlefield. */
  readonly sky: readonly [string, string, string, string];
  readonly fieldSky: readonly [string, string, string];
  readonly sun: string;
  /** The light around the sun, from its middle outwards. */
  readonly light: readonly [string, string, string];
  readonly cloud: string;
  /** The colours of two rows of hills on the map, each from top to foot, and of the hills on the battlefield. */
  readonly farHills: readonly [string, string];
  readonly nearHills: readonly [string, string];
  readonly fieldHills: readonly [string, string];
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
  trees: [tree(['#FFD494', '#F48A5C', '#B8464C'], SPECKS), tree(['#A4E89C', '#3CAC80', '#1C6C6C']), tree()],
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

const cloudCity: Land = {
  sky: ['#4C74CC', '#94B8F0', '#DCD8FC', '#FFE8DC'],
  fieldSky: ['#5880D4', '#B8C8F4', '#FFE8E0'],
  sun: '#FFFEF4',
  light: ['#FFFEF0', '#FFF0D0', '#FFE8DC'],
  cloud: '#FFF0F4',
  farHills: ['#B4B4EC', '#FCE4EC'],
  nearHills: ['#C4B8F0', '#FFF0F0'],
  fieldHills: ['#BCB8EC', '#FFEAEC'],
  ground: ['#FFFAF4', '#FBEEF4', '#ECE0F8', '#CCCCF4', '#A4B0E8'],
  fieldGround: ['#FFFAF4', '#F4E8F8', '#D0D0F4', '#A4B2E8'],
  bright: '#FFFFFF',
  dim: '#9C9CDC',
  trees: [
    tree(['#FFF0A8', '#FFC84C', '#C88420'], '#FFFBE0'),
    tree(['#FFE4F0', '#F8A4CC', '#B85C9C'], '#FFF4F8'),
    tree(['#D4F4E4', '#7CCCB4', '#3C8C94'], '#FFFFFF'),
  ],
  bushes: [bush('#FFFFFF', '#C8C8F0'), bush('#FFE8F4', '#D8A0CC'), bush('#FFF4C8', '#D8AC5C')],
  pine: pine(['#E0F8EC', '#84C8B8', '#44889C']),
  rock: { top: ['#FFFFFF', '#F4E8F8', '#D4CCF0'], cliff: ['#FFFFFF', '#D4CCF0', '#8C84C4'] },
  road: {
    face: ['#FFF0B8', '#FFDC8C'],
    edge: '#FFFBE4',
    side: '#C88C3C',
    stone: '#F0C468',
    shade: '#6C5CA4',
  },
  pool: ['#FFFFFF', '#B4DCF8', '#74A4E4'],
};

const fireAbyss: Land = {
  sky: ['#2A1240', '#6A1E4E', '#C43B3C', '#FF9A4A'],
  fieldSky: ['#34164A', '#9C2C4A', '#FF944C'],
  sun: '#FFF4B0',
  light: ['#FFE88C', '#FFB04A', '#FF9A4A'],
  cloud: '#C46A6C',
  farHills: ['#5C2050', '#D85844'],
  nearHills: ['#441848', '#A83844'],
  fieldHills: ['#54204E', '#CC5044'],
  ground: ['#B8584C', '#8C4450', '#6C3650', '#50284C', '#381E42'],
  fieldGround: ['#B45850', '#844254', '#5E3050', '#3C2044'],
  bright: '#FF9A5C',
  dim: '#2A1238',
  trees: [
    tree(['#FFD46C', '#F4643C', '#9C1E3C'], '#FFF0A0'),
    tree(['#B46C94', '#6C3868', '#3C1C48'], '#FF9A5C'),
    tree(['#FFB05C', '#C8403C', '#701C40'], '#FFE08C'),
  ],
  bushes: [bush('#C8586C', '#5C2450'), bush('#FF9A4A', '#A83040'), bush('#8C4C74', '#442050')],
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

/** The lands in the order of the campaign's chapters. */
export const lands = [
  greenSlope,
  fireflyWood,
  sunsetValley,
  blueBay,
  frostRidge,
  cloudCity,
  fireAbyss,
] as const;
