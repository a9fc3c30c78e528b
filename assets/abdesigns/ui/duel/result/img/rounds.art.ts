import { fade, outline, path, picture, sheet } from '../../../../../art';
import { ink, night, sky, coral } from '../../../../../kit/colours';
import { festiveLook, lettering } from '../../../../../kit/draw';

/** A pennant for each round of a battle. */
const pennant = (colours: readonly [string, string], word: string) =>
  picture(
    [92, 114],
    path('M8 6H84V106L46 88L8 106Z', fade(...colours), outline(ink, 6)) +
      path('M15 13H77V18H15Z', '#FFFFFF59') +
      lettering(46, 48, word, { ...festiveLook, size: 50, edgeWidth: 9 }),
  );

export default sheet({
  js_dwzk_01: pennant([sky.middle, sky.dark], '胜'),
  js_dwzk_02: pennant([coral.middle, coral.dark], '负'),
  // a round that was not fought
  js_dwzk_03: pennant(['#75698F', night.ground], '—'),
});
