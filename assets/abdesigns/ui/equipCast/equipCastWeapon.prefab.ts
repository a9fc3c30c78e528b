import { booksPage } from './pieces';

export default booksPage(2, 'EquipCastWeaponView');
