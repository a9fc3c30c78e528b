import { type Button, Component, component, type Label, type List } from '../../engine';

declare global {
  interface Components {
    ServerListDialog: ServerListDialog;
  }
}

@component('ServerListDialog')
export class ServerListDialog extends Component {
  btnConfirm!: Button;
  btnClose!: Button;
  arenList!: List;
  serverList!: List;
  btnLb!: Label;
  titleLb!: Label;
}
