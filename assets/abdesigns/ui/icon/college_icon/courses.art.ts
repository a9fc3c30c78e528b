import { sheet } from '../../../../art';
import { bookPicture, equipmentBooks } from '../../../../kit/draw';

/** The books of courses by kind of equipment and number. The second book of each kind is about crafting. */
export default sheet(
  Object.fromEntries(
    equipmentBooks.flatMap(([sign, tone], i) => [
      [`course_${i + 1}1`, bookPicture('book-cover', tone, sign, 120)],
      [`course_${i + 1}2`, bookPicture('spell-book', tone, sign, 120)],
    ]),
  ),
);
