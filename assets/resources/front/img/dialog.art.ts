import { blur, box, fade, outline, oval, path, picture, sheet } from '../../../art';

const INK = '#2B1938';

interface ButtonTones {
  face: [string, string];
  lip: [string, string];
  rim: string;
}

function button({ face, lip, rim }: ButtonTones) {
  const [w, h] = [120, 88];
  const gloss = `M20 11H${w - 20}Q${w - 12} 12 ${w - 13} ${h * 0.34}Q${w / 2} ${h * 0.5} 13 ${h * 0.34}Q12 12 20 11Z`;
  const svg =
    oval(w / 2, h - 2, w / 2 - 8, 9, INK, `opacity=".38" ${blur(5)}`) +
    box(0, 0, w, h, 28, INK) +
    box(4, 4, w - 8, h - 8, 24, fade(...lip)) +
    box(4, 4, w - 8, h - 17, 24, fade(...face)) +
    box(
      5.5,
      5.5,
      w - 11,
      h - 20,
      22.5,
      'none',
      outline(fade([0, rim], [0.5, rim, 0.25], [1, rim, 0.55]), 3),
    ) +
    path(gloss, fade([0, '#fff', 0.62], [1, '#fff', 0.08]));
  return picture([w, h], svg, { slice: { left: 34, right: 34 }, air: { bottom: 20 } });
}

function paper() {
  const [w, h] = [120, 120];
  const svg =
    box(0, 0, w, h, 34, INK) +
    box(4, 4, w - 8, h - 8, 30, fade('#FFF6CF', [0.3, '#FFDB6B'], [0.68, '#F2A533'], '#B9651B')) +
    box(9, 9, w - 18, h - 18, 25, '#136076') +
    box(16, 16, w - 32, h - 32, 19, fade('#FFFCF3', '#FCF1DA'));
  return picture([w, h], svg, { slice: 48 });
}

export default sheet({
  paper: paper(),
  btn_yellow: button({ face: ['#FFF0A6', '#FFC93C'], lip: ['#E2921F', '#B9641A'], rim: '#FFFBE0' }),
  btn_blue: button({ face: ['#DFF6FF', '#8FD3F6'], lip: ['#4C9FD6', '#2F74B4'], rim: '#FFFFFF' }),
});
