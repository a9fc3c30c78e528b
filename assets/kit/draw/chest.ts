import { box, disc, fade, group, line, outline, oval, path } from '../../art';
import { ink } from '../colours';
import { faint, goldWire, shadow } from './fills';
import { coin, diamond } from './signs';

const COINS = [
  [-36, -74],
  [-12, -88],
  [16, -86],
  [38, -72],
  [2, -70],
  [-22, -66],
  [24, -66],
] as const;
const STRAPS = 'M-50-143Q-54-126-52-122L-34-127Q-36-140-32-147ZM50-143Q54-126 52-122L34-127Q36-140 32-147Z';

const lid = () =>
  path('M-76-62Q-84-126-64-138Q0-160 64-138Q84-126 76-62Z', fade('#FF9C7C', '#C9433F'), outline(ink, 4.4)) +
  path('M-62-62Q-66-112-54-122Q0-138 54-122Q66-112 62-62Z', fade('#3A1224', '#7A2A34'), outline(ink, 3.2)) +
  path(STRAPS, goldWire, outline(ink, 3)) +
  line('M-66-126Q-40-140-10-145', '#fff', 4, faint(0.45));

const treasure = () =>
  path('M-62-62Q-40-104 0-104Q40-104 62-62Z', fade('#FFF3B0', '#FFC22E', '#E58A1C'), outline(ink, 4)) +
  COINS.map(([x, y]) => coin(x, y, 34)).join('') +
  diamond(-2, -104, 34);

const body = () =>
  path('M-76-62H76L70 2Q0 10-70 2Z', fade('#F4785A', '#C43B36', '#7C1D2A'), outline(ink, 4.4)) +
  box(-79, -68, 158, 15, 5, goldWire, outline(ink, 3.6)) +
  path('M-52-53H-36L-34 4H-49ZM52-53H36L34 4H49Z', goldWire, outline(ink, 3)) +
  box(-17, -64, 34, 36, 8, goldWire, outline(ink, 3.6)) +
  disc(0, -50, 5, ink) +
  box(-2.4, -49, 4.8, 12, 2, ink) +
  line('M-68-46Q-66-20-64-6', '#fff', 4, faint(0.35));

/** An open chest full of coins in its own light: 158 wide and 150 high, its foot at (x, y). */
export const chest = (x: number, y: number, scale = 1) =>
  group(
    x,
    y,
    oval(0, 4, 82, 16, ink, shadow(0.35, 4)) +
      disc(0, -72, 96, '#FFE27A', shadow(0.5, 16)) +
      lid() +
      treasure() +
      body(),
    { scale },
  );
