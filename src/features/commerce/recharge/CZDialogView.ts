import { component } from '../../../engine';
import { DialogView } from '../../../ui/common/DialogView';

declare global {
  interface Components {
    CZDialogView: CZDialogView;
  }
}

@component('CZDialogView')
export class CZDialogView extends DialogView {}
