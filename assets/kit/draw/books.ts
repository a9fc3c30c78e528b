import { box, fade, group, picture } from '../../art';
import { ink } from '../colours';
import { campaignMap, type Land } from '../scenery';
import { goldAcross } from './fills';

/** The head of a book of rewards: a view of a land, darkened because text stands on it. */
export const bookHead = (land: Land) =>
  picture(
    [720, 420],
    group(0, -330, campaignMap(land)) +
      box(0, 0, 720, 420, 0, fade([0, ink, 0.66], [0.3, ink, 0.5], [0.48, ink, 0.76], [1, ink, 0.86])),
  );

/** The golden edge of a book's pages. */
export const bookEdge = (height = 10) =>
  picture([720, height], box(0, 0, 720, height, 0, ink) + box(0, 2.5, 720, height - 5, 0, goldAcross));
