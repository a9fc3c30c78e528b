import { picture, sheet } from '../../../../../art';
import { festiveLook, lettering } from '../../../../../kit/draw';

const title = (text: string) =>
  picture([text.length * 72, 84], lettering(text.length * 36, 42, text, festiveLook), { air: 8 });

export default sheet({ recruit_up: title('传说降临') });
