import { sheet } from '../../../../art';
import { bookPicture, equipmentBooks } from '../../../../kit/draw';

/** By place and number: the second book of a place is about the craft. */
export default sheet(
  Object.fromEntries(
    equipmentBooks.flatMap(([sign, tone], i) => [
      [`course_${i + 1}1`, bookPicture('book-cover', tone, sign, 120)],
      [`course_${i + 1}2`, bookPicture('spell-book', tone, sign, 120)],
    ]),
  ),
);
