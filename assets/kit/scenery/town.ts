import { box, fade, path, type Picture, picture } from '../../art';
import { ink } from '../colours';
import { faint } from '../draw/fills';
import { banner } from './buildings';
import { boat, bridge, islet } from './ground';
import { bountyHall, crystalGate, forge, funTent, market, palace, portal, starHall, trophy } from './halls';
import { bush, flower, lotus, pine, tree, wishTree } from './plants';
import { put } from './put';
import { clouds, hills, lake, OVERHANG, skyDownTo, sun } from './sky';

/*
 * The town in the lake. The background, the haze and every building are separate pictures, so that a locked
 * building can be grey. Places count from the upper left corner of a screen of 720 x 1280.
 */

export interface Site {
  /** The middle of the building's islet. */
  readonly at: readonly [x: number, y: number];
  /** The upper middle of the building's sign. */
  readonly sign: readonly [x: number, y: number];
  /** Whether the building stands behind the haze. */
  readonly far?: boolean;
  readonly svg: string;
}

const RED = ['#FF9C7C', '#C43B36'] as const;

/** The buildings with their islets, from back to front. */
export const sites = {
  palace: {
    at: [338, 446],
    sign: [338, 456],
    far: true,
    svg:
      islet(322, 64, 24) +
      put(-138, 0, pine(), 0.8) +
      put(138, 2, pine(), 0.85) +
      put(0, 8, banner(-152, 84, RED) + banner(118, 84, RED) + palace(), 0.8),
  },
  starHall: {
    at: [110, 478],
    sign: [110, 484],
    far: true,
    svg: islet(200, 54, 22) + put(-76, 2, tree(), 0.6) + put(6, 8, starHall(), 0.8),
  },
  crystalGate: {
    // left of the column of icons over the sky
    at: [566, 484],
    sign: [566, 490],
    far: true,
    svg: islet(172, 52, 22) + put(66, 0, pine(), 0.6) + put(-6, 8, crystalGate(), 0.8),
  },
  forge: {
    at: [126, 648],
    sign: [128, 662],
    svg:
      islet(232, 62, 24) + put(-98, -4, pine(), 0.82) + put(4, 10, forge(), 0.82) + put(-92, 18, bush(), 0.7),
  },
  bountyHall: {
    at: [598, 664],
    sign: [604, 678],
    svg:
      islet(226, 62, 24) +
      put(-92, -4, tree(), 0.68) +
      put(10, 10, bountyHall(), 0.76) +
      put(100, 12, bush(), 0.75),
  },
  portal: {
    at: [360, 752],
    sign: [360, 772],
    svg:
      islet(290, 84, 28) +
      put(-120, 0, bush(), 0.9) +
      put(120, 0, bush(), 0.9) +
      put(0, 14, portal(), 0.98) +
      flower(-96, 22, '#FF9CC0') +
      flower(-108, 14, '#FFF3B8') +
      flower(98, 22, '#FF9CC0') +
      flower(110, 12, '#FFF3B8'),
  },
  wishTree: {
    at: [118, 846],
    sign: [118, 862],
    svg:
      islet(226, 70, 26) +
      put(0, 6, wishTree(), 0.75) +
      flower(-86, 12, '#fff') +
      flower(-70, 20, '#FFE27A') +
      flower(78, 18, '#fff') +
      flower(90, 8, '#FFE27A'),
  },
  market: {
    at: [604, 852],
    sign: [608, 868],
    svg: islet(228, 70, 26) + put(-94, 0, tree(), 0.74) + put(8, 12, market(), 0.86),
  },
  trophy: {
    at: [200, 990],
    sign: [206, 1004],
    svg:
      islet(206, 64, 27) + put(-76, -2, pine(), 0.8) + put(8, 10, trophy(), 0.84) + put(78, 10, bush(), 0.8),
  },
  funTent: {
    at: [530, 990],
    sign: [526, 1004],
    svg: islet(214, 64, 27) + put(86, -2, tree(), 0.76) + put(-6, 12, funTent(), 0.78),
  },
} satisfies Record<string, Site>;
export type SiteName = keyof typeof sites;

/** A building as a picture of 240 x 240. The middle of its islet is 80 below the middle of the picture. */
export const sitePicture = (name: SiteName): Picture =>
  picture([240, 240], put(120, 200, sites[name].svg), { air: { left: 70, right: 70, top: 60, bottom: 84 } });

const heaven = () =>
  skyDownTo(460, '#2B78A4', '#5FB6BE', '#F6E2AC', '#FFC48A') +
  sun(500, 286, 52, 290, [
    [0, '#FFF8D6', 0.95],
    [0.28, '#FFE9A8', 0.62],
    [1, '#FFE0A0', 0],
  ]) +
  hills(
    'M-10 430L60 270L112 318L180 214L262 346L330 280L410 390L520 262L590 338L655 240L730 340V460H-10Z',
    [214, 440],
    ['#86BFC6', '#F5D7A8'],
    0.8,
  ) +
  hills(
    'M-10 440L40 362L110 402L214 326L310 424L430 366L520 420L620 336L730 408V470H-10Z',
    [326, 450],
    ['#5B9FA8', '#D8CF9E'],
    0.85,
  ) +
  snow() +
  clouds([
    { at: [92, 262], scale: 0.95, alpha: 0.9 },
    { at: [640, 316], scale: 1, alpha: 0.9, lower: '#FFD9B4' },
    { at: [236, 330], scale: 0.6, alpha: 0.75, lower: '#FFE9D0' },
  ]);

const snow = () =>
  path(
    'M180 214L208 253L194 262L184 250L172 266L156 258ZM655 240L681 274L664 282L652 270L636 280L627 276Z' +
      'M520 262L549 294L530 298L516 288L498 300L486 300ZM60 270L82 290L64 300L50 300Z',
    '#FFFBEC',
    faint(0.75),
  );

const bridges = () =>
  bridge([188, 478], [242, 462], { rise: 9, width: 18, scale: 0.7 }) +
  bridge([446, 466], [500, 482], { rise: 9, width: 18, scale: 0.7 }) +
  bridge([226, 650], [290, 706], { rise: 12, width: 24, scale: 0.85 }) +
  bridge([430, 708], [498, 666], { rise: 12, width: 24, scale: 0.85 }) +
  bridge([226, 846], [296, 780], { rise: 12, width: 26, scale: 0.9 }) +
  bridge([426, 780], [498, 848], { rise: 12, width: 26, scale: 0.9 });

const afloat = () =>
  put(246, 566, lotus(), 0.6) +
  put(500, 560, lotus(false), 0.55) +
  put(288, 600, lotus(false), 0.5) +
  put(430, 596, boat(), 0.5) +
  put(366, 908, boat(), 0.9) +
  put(24, 930, lotus(), 0.9) +
  put(696, 942, lotus(), 0.9) +
  put(330, 1000, lotus(false), 0.9) +
  put(404, 1016, lotus(), 1);

/** The lake, the sky and the bridges, without the buildings. */
export const townBackground = () =>
  heaven() +
  lake(428, 860, 500) +
  bridges() +
  afloat() +
  box(0, 880, 720, 300, 0, fade([0, ink, 0], [1, ink, 0.42])) +
  box(0, 1180, 720, 100 + OVERHANG, 0, ink, faint(0.42));

/** The evening haze in front of the distant buildings: 720 x 260, from y = 300 on. */
export const haze = () =>
  box(0, 0, 720, 260, 0, fade([0, '#FFE3B0', 0], [0.6, '#FFE3B0', 0.22], [1, '#FFE3B0', 0]));

/** The whole town in one picture. */
export function town(): string {
  const all: readonly Site[] = Object.values(sites);
  const row = (far: boolean) =>
    all
      .filter((site) => (site.far ?? false) === far)
      .map(({ at, svg }) => put(...at, svg))
      .join('');
  return townBackground() + row(true) + put(0, 300, haze()) + row(false);
}
