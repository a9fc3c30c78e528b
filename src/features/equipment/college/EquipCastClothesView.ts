import { component } from '../../../engine';
import { EquipCastBooksView } from './EquipCastBooksView';

declare global {
  interface Components {
    EquipCastClothesView: EquipCastClothesView;
  }
}

@component('EquipCastClothesView')
export class EquipCastClothesView extends EquipCastBooksView {}
