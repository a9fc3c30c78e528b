import { type Button, Component, component, type EditBox, type Label } from '../../engine';

declare global {
  interface Components {
    AccountDialog: AccountDialog;
  }
}

@component('AccountDialog')
export class AccountDialog extends Component {
  m_btnRegister!: Button;
  m_username!: EditBox;
  m_password!: EditBox;
  titleLb!: Label;
  btnLb!: Label;
  btnClose!: Button;
}
