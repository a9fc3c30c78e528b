import { expect, test } from 'vitest';
import { inBands } from './bands';

const HEIGHT = 1000;
/** The height at which half of the shapes have been drawn, and so the border between both bands. */
const BORDER = 512;

const dots = (y: number, count: number): string =>
  `<circle cx="9" cy="${y}" r="1" fill="red"/>`.repeat(count);

/** The numbers of the bands that contain the shape, from the top: 0, 1 or both. */
function bandsOf(shape: string): string {
  const svg = `<svg x="0" y="-8" viewBox="0 -8 9 9">${dots(100, 300)}${shape}${dots(BORDER, 302)}</svg>`;
  const bands = inBands(svg, HEIGHT);
  expect(bands.map(({ top, height }) => [top, height])).toEqual([
    [0, BORDER],
    [BORDER, HEIGHT - BORDER],
  ]);
  return bands.flatMap((band, i) => (band.svg.includes('blue') ? [i] : [])).join('');
}

const OUTLINE = 'stroke="red" stroke-width="40"';

test.each([
  ['<rect x="0" y="400" width="9" height="90" fill="blue"/>', '0'],
  ['<rect x="0" y="400" width="9" height="190" fill="blue"/>', '01'],
  ['<ellipse cx="0" cy="600" rx="200" ry="50" fill="blue"/>', '1'],
  [
    '<g transform="translate(0 600) rotate(90)"><ellipse cx="0" cy="0" rx="200" ry="9" fill="blue"/></g>',
    '01',
  ],
  ['<g transform="translate(0 500) scale(2 -1)"><path d="M0 0l9 40v-9" fill="blue"/></g>', '0'],
  ['<path d="M0 480A40 40 0 0 0 80 480" fill="blue"/>', '01'],
  ['<path d="M0 480A40 40 0 0 1 80 480" fill="blue"/>', '0'],
  [`<path d="M0 500h9" fill="blue" ${OUTLINE} stroke-linejoin="round"/>`, '01'],
  [`<g transform="scale(0.1)"><path d="M0 5000h9" fill="blue" ${OUTLINE} stroke-linejoin="round"/></g>`, '0'],
  ['<g filter="url(#soft)"><path d="M0 400h9" fill="blue"/></g>', '01'],
  ['<g stroke-width="40"><path d="M0 500h9" fill="blue" stroke="red" stroke-linejoin="round"/></g>', '01'],
])('inBands draws a shape in every band that it reaches: %s', (shape, bands) => {
  expect(bandsOf(shape)).toBe(bands);
});

test("inBands leaves a drawing whole that has few shapes or some that can't be measured", () => {
  for (const svg of [dots(100, 300), `${dots(100, 900)}<text>9</text>`])
    expect(inBands(svg, HEIGHT)).toEqual([{ top: 0, height: HEIGHT, svg }]);
});
