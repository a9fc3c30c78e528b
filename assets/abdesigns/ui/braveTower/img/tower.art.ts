import { box, each, fade, outline, path, picture, sheet } from '../../../../art';
import { ink } from '../../../../kit/colours';
import { medal } from '../../../../kit/draw';
import { backdrop, KEEP, keepCrown, keepFloor, keepFoot, keepNext, keepSky } from '../../../../kit/scenery';

const { width, floor, next } = KEEP;

/** The ground for the number of a place. */
const plate = (light: string, dark: string) =>
  picture([96, 44], box(2, 2, 92, 40, 14, fade(light, dark), outline(ink, 3.2)), { slice: 20 });

export default sheet({
  sky: backdrop(keepSky()),
  crown: picture([width, floor], keepCrown(), { air: { top: 74 } }),
  won: picture([width, floor], keepFloor(true)),
  dark: picture([width, floor], keepFloor(false)),
  next: picture([width, next], keepNext()),
  foot: picture([width, floor], keepFoot()),
  ground: picture(
    [width, floor],
    box(-10, -2, width + 20, floor + 4, 0, '#1E3E52') +
      path(`M268-4H452L500 ${floor + 4}H220Z`, fade('#847CB0', '#4A4A7C'), outline(ink, 3.6)),
  ),
  ...each('cm_icon_rank{0}', [1, 2, 3], (place) => picture([60, 64], medal(30, 34, place), { air: 2 })),
  cm_frame_rank_03: plate('#FFF8E4', '#E8D3A8'),
  cm_frame_rank_04: plate('#FFF3B0', '#F2B63C'),
});
