import { booksPage } from './pieces';

export default booksPage(3, 'EquipCastBootsView');
