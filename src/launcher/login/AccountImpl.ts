import { MainTextDic } from '../tips/MainTextDic';
import { TipMgr } from '../tips/TipMgr';
import { MainSceneMgr } from '../view/MainSceneMgr';
import { ViewImpl } from '../view/ViewImpl';
import { AccountDialog } from './AccountDialog';
import { defaultAccount, keepDefaultAccount } from './defaultAccount';

/** The login by name alone. The password that it asks for goes nowhere. */
export class AccountImpl extends ViewImpl<(code: number, account: string) => void> {
  static readonly NAME = 'accountImpl';
  readonly prefab = 'assets/abdesigns/ui/login/accountDialog';

  override onInit(): void {
    const view = this.node!.getComponent(AccountDialog)!;
    view.titleLb.text = MainTextDic.s6;
    view.btnLb.text = MainTextDic.s9;
    view.m_username.text = defaultAccount();
    view.btnClose.node.on('click', () => this.#close());
    view.m_btnRegister.node.on('click', () => this.#confirm(view.m_username.text, view.m_password.text));
  }

  #confirm(name: string, password: string): void {
    // Records end at the next "_": such a name would come back as another one.
    const fault =
      !name || !password
        ? 'username or password is undefined'
        : name.includes('_')
          ? '账号不能包含下划线'
          : '';
    if (fault) return void TipMgr.getInstance().showMsgTip(fault);
    keepDefaultAccount(name);
    this.param(0, '');
    this.#close();
  }

  #close(): void {
    MainSceneMgr.getInstance().removeNode(this);
  }
}
