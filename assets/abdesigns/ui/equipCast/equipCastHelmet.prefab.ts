import { booksPage } from './pieces';

export default booksPage(1, 'EquipCastHelmetView');
