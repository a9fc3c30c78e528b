import { picture } from '../../art';
import { festiveLook, lettering } from './lettering';

/** A festive title as a picture, for screens whose code loads it by its path. A small one needs a thinner `edge`. */
export const titlePicture = (text: string, edge = festiveLook.edgeWidth) =>
  picture(
    [text.length * 72, 84],
    lettering(text.length * 36, 42, text, { ...festiveLook, edgeWidth: edge }),
    { air: 8 },
  );
