import { component } from '../../../engine';
import { EquipCastBooksView } from './EquipCastBooksView';

declare global {
  interface Components {
    EquipCastWeaponView: EquipCastWeaponView;
  }
}

@component('EquipCastWeaponView')
export class EquipCastWeaponView extends EquipCastBooksView {}
