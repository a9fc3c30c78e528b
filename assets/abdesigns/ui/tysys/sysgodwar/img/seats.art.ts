import { each } from '../../../../../art';
import { apart, finalLine, seatPicture, WAYS } from '../../../../../kit/draw';

export default apart({
  zszz_gz: seatPicture(false, false),
  zszz_gz_cap: seatPicture(true, false),
  ...each('final_{0}', WAYS, (way) => finalLine(360, way)),
});
