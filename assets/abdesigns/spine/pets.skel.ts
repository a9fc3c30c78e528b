import { figures, PET_LOOK, pets } from '../../kit/characters';

export default Object.fromEntries(
  Object.entries(pets).map(([id, character]) => [
    `pet_${id}`,
    figures(character, `pet_${id}`, [PET_LOOK]).get(PET_LOOK)!,
  ]),
);
