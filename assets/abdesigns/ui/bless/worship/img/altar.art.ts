import { blur, box, disc, fade, group, line, outline, oval, path, picture, sheet } from '../../../../../art';
import { ink, gold } from '../../../../../kit/colours';
import { faint, goldWire, shadow } from '../../../../../kit/draw';
import { star } from '../../../../../kit/draw/signs';

/** A bronze bowl on three legs, in which the offering burns. */
const bowl = () =>
  oval(200, 372, 150, 26, ink, shadow(0.45, 10)) +
  [-1, 1]
    .map((side) =>
      group(
        200,
        0,
        path('M70 300Q104 330 96 372H72Q66 340 48 312Z', fade('#E89A5A', '#7A3A12'), outline(ink, 4)),
        {
          scale: [side, 1],
        },
      ),
    )
    .join('') +
  path('M182 300H218L212 376H188Z', fade('#F2B08A', '#8A4B28'), outline(ink, 4)) +
  path('M44 190Q52 314 200 318Q348 314 356 190Z', fade('#FFD08A', '#D9803C', '#7A3A12'), outline(ink, 5)) +
  box(30, 170, 340, 34, 14, goldWire, outline(ink, 5)) +
  line('M84 236Q92 286 140 296M316 236Q308 286 260 296', '#FFF3C0', 4, faint(0.5)) +
  disc(200, 252, 32, ink) +
  disc(200, 252, 28, gold.middle) +
  star(200, 252, 20) +
  oval(200, 182, 140, 16, '#5A2410');

const fire = () =>
  disc(100, 120, 96, '#FFC040', `${faint(0.5)} ${blur(20)}`) +
  path(
    'M100 6Q160 70 152 128A54 54 0 0 1 46 130Q44 96 68 72Q72 96 86 98Q78 50 100 6Z',
    fade('#FFF6C4', '#FFB52E', '#F4694F'),
    outline(ink, 4.5),
  ) +
  path('M104 72Q130 104 124 136A28 28 0 0 1 72 138Q72 118 86 106Q94 118 102 114Q96 92 104 72Z', '#FFFBE0');

export default sheet({
  bowl: picture([400, 390], bowl(), { air: 12 }),
  fire: picture([200, 200], fire(), { air: 12 }),
});
