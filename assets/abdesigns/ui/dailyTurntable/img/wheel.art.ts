import { sheet } from '../../../../art';
import { wheelArrow, hubPicture, wheelLight, wheelPicture } from '../../../../kit/events/wheel';

const WHEEL = { count: 6, size: 600, hub: 104 } as const;

export default sheet({
  wheel: wheelPicture(WHEEL),
  light: wheelLight(WHEEL),
  arrow: wheelArrow(),
  hub: hubPicture(),
});
