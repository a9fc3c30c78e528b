/** Heroes, monsters and pets: one record each, from which all of their pictures are drawn. */
export { fighters, PET_LOOK, pets } from './cast';
export { type Character, dress, type Dressed, LOOKS, type Quality } from './Character';
export { bustPicture, cardPicture, figurePicture, headPicture, piecePicture } from './pictures';
export { animationsOf, figures } from './skeleton';
export { ofFamilies, ofHeroes, ofUnits, unitId } from './sheets';
