import { component } from '../../../engine';
import { EquipCastBooksView } from './EquipCastBooksView';

declare global {
  interface Components {
    EquipCastHelmetView: EquipCastHelmetView;
  }
}

@component('EquipCastHelmetView')
export class EquipCastHelmetView extends EquipCastBooksView {}
