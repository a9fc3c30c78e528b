import { each, picture, sheet } from '../../../art';
import {
  backdrop,
  battlefield,
  campaignMap,
  FIELD_HEIGHT,
  lands,
  OVERHANG,
  townBackground,
} from '../../../kit/scenery';

const CHAPTERS = [1, 2, 3, 4, 5, 6, 7];
const landOf = (chapter: number) => lands[chapter - 1]!;

export default sheet({
  town: backdrop(townBackground()),
  ...each('chapter_{0}', CHAPTERS, (chapter) => backdrop(campaignMap(landOf(chapter)))),
  ...each('field_{0}', CHAPTERS, (chapter) =>
    picture([720, FIELD_HEIGHT], battlefield(landOf(chapter)), { air: { top: OVERHANG } }),
  ),
});
