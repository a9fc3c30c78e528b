import { picture } from '../../art';
import { festiveLook, lettering } from './lettering';

/** A festive title as a picture, for screens whose code loads it by its path. */
export const titlePicture = (text: string) =>
  picture([text.length * 72, 84], lettering(text.length * 36, 42, text, festiveLook), { air: 8 });
