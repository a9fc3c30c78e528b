import { box, disc, fade, fadeBetween, glow, line, outline, oval, path } from '../../art';
import { gold } from '../colours';
import { faint } from '../draw/fills';
import { door, glazing, roof, roofs, wall } from './buildings';
import { boat } from './ground';
import { lantern } from './lights';
import { chances, put } from './put';
import { cloudBank, hills } from './sky';

/*
 * What stands between the sky and the ground of a land that has no plain hills: 720 wide, with its foot at y = 400. Maps
 * and battlefields show the same horizon.
 */

const FOOT = 440;

/** The open sea, with islands and boats. */
export const sea = (): string => {
  const chance = chances(5);
  const wave = () => {
    const near = chance();
    const [x, width] = [chance() * 720, 10 + near * 34];
    return `M${x.toFixed(0)} ${(318 + near * 74).toFixed(0)}h${width.toFixed(0)}`;
  };
  return (
    hills(
      'M420 316Q450 276 486 290Q520 262 560 292Q600 284 640 316Z',
      [262, 316],
      ['#3C94B8', '#8CD8D0'],
      1,
    ) +
    hills('M-10 316V292Q30 268 66 296L110 316Z', [268, 316], ['#3C94B8', '#8CD8D0'], 1) +
    box(-10, 312, 740, FOOT - 312, 0, fadeBetween([0, 312, 0, 400], '#A4ECE4', '#3CB4D0', '#1C80B8')) +
    line(Array.from({ length: 46 }, wave).join(''), '#EFFFF6', 2.4, faint(0.6)) +
    put(300, 336, boat(), 0.42) +
    put(600, 360, boat(), 0.62)
  );
};

const MARBLE = ['#FFFBF0', '#DCCCE8'] as const;
const turret = (x: number, height: number) =>
  put(
    x,
    0,
    wall(40, height, MARBLE) +
      glazing(0, 26 - height, 14, 22) +
      put(0, -height, roof(60, 40, roofs.gold, 0.2)),
  );

/** The palace of the old king in a sea of clouds. */
export const palace = (): string =>
  cloudBank(322, 6, 1.3, 0.9, 7, '#E4C8F0', '#DCD0F8') +
  put(
    470,
    380,
    turret(-130, 96) +
      turret(130, 96) +
      turret(-72, 150) +
      turret(72, 150) +
      wall(150, 96, MARBLE) +
      door(50, 62) +
      put(0, -96, roof(186, 54, roofs.gold, 0.4)) +
      put(0, -146, wall(70, 22, MARBLE) + put(0, -22, roof(110, 46, roofs.gold, 0.3))),
    0.86,
  ) +
  cloudBank(374, 7, 1.2, 1, 3, '#E4C8F0', '#E8DCFC') +
  cloudBank(400, 6, 1.5, 1, 11, '#E4C8F0', '#F4E8FC');

/** Burning mountains behind a lake of lava. */
export const volcanoes = (): string => {
  const chance = chances(19);
  const mountain = (x: number, size: number) =>
    put(
      x,
      384,
      disc(0, -176, 120, glow({}, [0, '#FFC04A', 0.75], [1, '#FF6A2C', 0])) +
        path(
          'M-150 0Q-74-46-36-172Q0-184 36-172Q74-46 150 0Z',
          fade('#9C3C48', '#4C1C44'),
          outline('#2A1238', 3.4),
        ) +
        path(
          'M-20-174Q-10-120-26-84Q-30-50-14-40Q-4-70-8-104Q4-76 12-60Q22-96 10-130Q8-156 18-174Z',
          '#FFA23C',
        ) +
        oval(0, -173, 36, 8, '#FFF0A0', outline('#2A1238', 3)),
      size,
    );
  const wave = () =>
    `M${(chance() * 720).toFixed(0)} ${(366 + chance() * 34).toFixed(0)}h${(14 + chance() * 40).toFixed(0)}`;
  return (
    mountain(120, 0.9) +
    mountain(620, 1.1) +
    mountain(360, 0.6) +
    box(-10, 358, 740, FOOT - 358, 0, fadeBetween([0, 358, 0, 410], '#FFE88C', '#FF8A2C', '#C8302C')) +
    line(Array.from({ length: 30 }, wave).join(''), '#FFF6C0', 3, faint(0.7))
  );
};

/** Dunes with old towers that the sand has half covered. */
export const dunes = (): string => {
  const tower = (x: number, y: number, size: number) =>
    put(
      x,
      y,
      path('M-26 10L-20-64H-8V-74H8V-64H20L26 10Z', fade('#E8A078', '#B0685C'), outline('#7C4450', 3)) +
        line('M-6-46V-34M8-24V-10', '#7C4450', 5),
      size,
    );
  return (
    hills(
      'M-10 380Q120 300 260 344Q420 262 560 330Q650 300 730 330V440H-10Z',
      [270, 400],
      ['#D88468', '#F4BC84'],
      1,
    ) +
    tower(150, 366, 0.9) +
    tower(196, 372, 0.6) +
    tower(586, 352, 1.1) +
    hills(
      'M-10 400Q90 336 250 382Q380 330 520 376Q640 336 730 380V440H-10Z',
      [336, 410],
      ['#F4B474', '#FCDC9C'],
      1,
    )
  );
};

/** A dead wood behind banks of mist. Small lights wander through it. */
export const marsh = (): string => {
  const chance = chances(13);
  const trunk = () => {
    const [x, high] = [chance() * 720, 50 + chance() * 80];
    const lean = (chance() - 0.5) * 26;
    return `M${x.toFixed(0)} 410l${lean.toFixed(0)}-${high.toFixed(0)}m${(-lean * 0.3).toFixed(0)} ${(high * 0.4).toFixed(0)}l20-26m-20 10l-18-22`;
  };
  const light = () => {
    const [x, y] = [chance() * 720, 330 + chance() * 60];
    return disc(x, y, 11, '#E4FF9C', faint(0.3)) + disc(x, y, 4, '#FBFFD8');
  };
  return (
    line(Array.from({ length: 26 }, trunk).join(''), '#3C5C68', 6, faint(0.7)) +
    cloudBank(356, 6, 1.5, 0.5, 7, '#9CC4B4', '#7CA89C') +
    Array.from({ length: 12 }, light).join('') +
    cloudBank(396, 7, 1.4, 0.55, 3, '#9CC4B4', '#7CA89C')
  );
};

/** Steep rocks under a thunderstorm. */
export const storm = (): string => {
  const bolt = (x: number, y: number, size: number) =>
    put(
      x,
      y,
      path('M0 0L-26 62H-6L-30 128L26 46H4L24 0Z', fade('#FFFFFF', '#FFE45C'), outline('#7C6CE0', 5)),
      size,
    );
  return (
    cloudBank(110, 5, 2.2, 0.9, 7, '#7C7CB4', '#4C4C88') +
    bolt(120, 130, 1) +
    bolt(548, 122, 0.62) +
    cloudBank(150, 4, 1.8, 0.9, 3, '#8C8CC4', '#5C5C98') +
    hills(
      'M-10 440V270L34 230L74 336L104 300L142 204L186 330L214 312L290 400V440Z',
      [204, 430],
      ['#3C3C74', '#7474B0'],
      1,
    ) +
    hills(
      'M730 440V262L698 216L662 322L634 296L580 190L530 324L498 300L420 400V440Z',
      [190, 430],
      ['#3C3C74', '#7474B0'],
      1,
    )
  );
};

/** Banks of clouds that cover the whole ground, larger near the viewer. */
export const cloudFloor = (lower: string, alpha: number): string =>
  Array.from({ length: 8 }, (_, i) =>
    cloudBank(430 + i * (50 + i * 7), 7 - (i >> 1), 0.9 + i * 0.28, alpha, 3 + 2 * i, lower, lower),
  ).join('');

const stars = (count: number, foot: number): string => {
  const chance = chances(23);
  const star = () => `M${(chance() * 720).toFixed(0)} ${(chance() * foot).toFixed(0)}h.1`;
  return line(Array.from({ length: count }, star).join(''), '#FFF6D0', 4, faint(0.8));
};

/** A city without a sun: all its windows are lit. */
export const nightCity = (): string => {
  const chance = chances(31);
  const house = (i: number) => {
    const [x, width, high] = [i * 52 - 20, 44 + chance() * 20, 60 + chance() * 120];
    const top = 410 - high;
    const windows = Array.from({ length: 8 }, (_, k) => {
      const y = top + 16 + (k >> 1) * 22;
      return chance() > 0.35 && y < 386 ? box(x + (k % 2 ? width - 18 : 10), y, 8, 11, 3, '#FFD46C') : '';
    });
    const roof = `M${x - 6} ${top}L${x + width / 2} ${top - 34}L${x + width + 6} ${top}Z`;
    return (
      box(x, top, width, high + 20, 0, fade('#4C3C88', '#34246C'), outline('#1E1448', 3)) +
      path(roof, '#6C4CA4', outline('#1E1448', 3)) +
      windows.join('')
    );
  };
  return stars(110, 330) + Array.from({ length: 15 }, (_, i) => house(i)).join('');
};

/** A sea of clouds at the first light. Lamps stand on it as far as one can see. */
export const lamps = (): string => {
  const chance = chances(41);
  const lamp = (i: number) => {
    const near = i / 16;
    return put(((i * 5) % 16) * 46 + chance() * 30, 300 + near * 66, lantern(0, 0), 0.4 + near * 0.5);
  };
  const light = (from: number, to: number) =>
    Array.from({ length: to - from }, (_, i) => lamp(from + i)).join('');
  return (
    stars(60, 200) +
    oval(360, 330, 420, 60, gold.light, faint(0.35)) +
    cloudBank(316, 7, 1.2, 0.9, 7, '#F4B48C', '#B49CD8') +
    light(0, 7) +
    cloudBank(350, 6, 1.4, 1, 3, '#F4B48C', '#C4ACE0') +
    light(7, 14) +
    cloudBank(394, 6, 1.6, 1, 11, '#F4C49C', '#D8C4EC')
  );
};
