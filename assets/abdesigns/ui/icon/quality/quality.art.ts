import { box, clip, each, fade, glow, path, picture, sheet, blur } from '../../../../art';

/** Wire, enamel and line of the qualities 1 to 9. */
const QUALITIES = [
  { wire: ['#FFFFFF', '#B8B2BF'], enamel: ['#F4F1F2', '#9F99A8'], line: '#6C6677' },
  { wire: ['#D9FFB8', '#4DB85A'], enamel: ['#9BEB78', '#1E8C48'], line: '#0F5A32' },
  { wire: ['#D2F4FF', '#3D9FDC'], enamel: ['#86DBFF', '#1A72BC'], line: '#0E4884' },
  { wire: ['#F4DAFF', '#A45FE0'], enamel: ['#DDA4FF', '#7434B4'], line: '#4A1C80' },
  { wire: ['#FFF6C4', '#F29C22'], enamel: ['#FFDC74', '#EA7A14'], line: '#8F3D08' },
  { wire: ['#FFF6C4', '#F29C22'], enamel: ['#FF9F86', '#C5242F'], line: '#74101E' },
  { wire: ['#FFF6C4', '#F29C22'], enamel: ['#FFB6E6', '#D0329C'], line: '#7E1260' },
  { wire: ['#FFF6C4', '#F29C22'], enamel: ['#A9A0FF', '#3D2DBA'], line: '#21177A' },
  { wire: ['#FFF6C4', '#F29C22'], enamel: ['#95F3E4', '#0B8688'], line: '#045256' },
];
const INK = '#2B1938';
const SIZE = 116;

/** A square hole whose corners are round, or scooped out. */
function hole(inset: number, radius: number, scooped: boolean): string {
  const [a, b] = [inset, SIZE - inset];
  const arc = `A${radius} ${radius} 0 0 ${scooped ? 0 : 1}`;
  return (
    `M${a + radius} ${a}H${b - radius}${arc} ${b} ${a + radius}V${b - radius}${arc} ${b - radius} ${b}` +
    `H${a + radius}${arc} ${a} ${b - radius}V${a + radius}${arc} ${a + radius} ${a}Z`
  );
}

function itemFrame(quality: number) {
  const { wire, enamel, line } = QUALITIES[quality - 1]!;
  const scooped = quality >= 5;
  const inside =
    box(8, 8, 100, 100, 0, glow({ at: [0.5, 0.4], radius: 0.7 }, ...enamel)) +
    path('M9 9H107V32Q58 50 9 32Z', fade([0, '#fff', 0.42], [1, '#fff', 0.04]));
  const svg =
    box(3, 7, 110, 112, 24, INK, `opacity=".4" ${blur(3)}`) +
    box(0, 0, SIZE, SIZE, 24, INK) +
    box(3, 3, 110, 110, 21, fade(...wire)) +
    path(hole(8, 16, scooped), line) +
    `<g ${clip(path(hole(9.8, 15, scooped)))}>${inside}</g>`;
  return picture([SIZE, SIZE], svg, { air: { left: 6, right: 6, bottom: 12 } });
}

export default sheet(each('cm_di_{0}', [1, 2, 3, 4, 5, 6, 7, 8, 9], itemFrame));
