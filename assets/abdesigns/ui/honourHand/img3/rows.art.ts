import { sheet } from '../../../../art';
import { tintedRow } from '../../../../kit/draw';
import { bookEdge } from '../../../../kit/draw/books';

export default sheet({
  fldt_dd_01: bookEdge(6),
  fldt_rysc_bg1: tintedRow(['#FFF6DC', '#F6E4BC', '#DDC293']),
  fldt_rysc_bg2: tintedRow(['#FFFFFF', '#FFF7E6', '#DDC293']),
});
