import { fighters, figures, LOOKS, unitId } from '../../kit/characters';

export default Object.fromEntries(
  Object.entries(fighters).flatMap(([family, character]) =>
    [...figures(character, family, LOOKS)].map(([look, figure]) => [unitId(Number(family), look), figure]),
  ),
);
