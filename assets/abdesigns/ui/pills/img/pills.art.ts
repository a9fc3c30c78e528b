import { box, disc, fade, outline, path, picture, sheet } from '../../../../art';
import { gold, ink } from '../../../../kit/colours';
import { faint, iconPicture } from '../../../../kit/draw';

/** The liquid that fills a glass from below; its sprite tints it. */
const liquid = picture(
  [40, 40],
  box(0, 0, 40, 40, 19, fade('#FFFFFF', '#D8D2DC', '#A8A0B4')) +
    disc(13, 25, 3, '#fff', 'opacity=".7"') +
    disc(26, 17, 2, '#fff', 'opacity=".7"'),
  { slice: { left: 0, right: 0, top: 19, bottom: 20 } },
);

/** The marker beside the glass, at the level of the liquid. */
const marker = picture(
  [26, 26],
  path('M3 13L21 4V22Z', ink, outline(ink, 7)) + path('M3 13L21 4V22Z', fade(gold.pale, gold.middle)),
  { air: 4 },
);

export default sheet({
  lt_icon_sm: iconPicture('crossed-swords', 'coral'),
  lt_icon_fy: iconPicture('shield', 'sky'),
  lt_icon_gj: iconPicture('health-normal', 'leaf'),
  liquid,
  shine: picture(
    [40, 122],
    box(6, 10, 7, 84, 3.5, '#fff', faint(0.5)) + disc(9.5, 104, 3.5, '#fff', faint(0.5)),
  ),
  marker,
});
