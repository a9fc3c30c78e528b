import { sheet } from '../../../../art';
import { iconPicture } from '../../../../kit/draw';

export default sheet({
  pen: iconPicture('quill-ink', 'sky', 52),
  copy: iconPicture('stack', 'sky', 44),
});
