import { booksPage } from './pieces';

export default booksPage(4, 'EquipCastClothesView');
