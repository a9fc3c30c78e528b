import { lockedHero } from '../../../../kit/pieces/itemParts';

export default lockedHero();
