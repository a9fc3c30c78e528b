import { component } from '../../../engine';
import { EquipCastBooksView } from './EquipCastBooksView';

declare global {
  interface Components {
    EquipCastBootsView: EquipCastBootsView;
  }
}

@component('EquipCastBootsView')
export class EquipCastBootsView extends EquipCastBooksView {}
