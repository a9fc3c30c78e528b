import { MainTextDic } from '../tips/MainTextDic';
import { TipMgr } from '../tips/TipMgr';
import { MainSceneMgr } from '../view/MainSceneMgr';
import { ViewImpl } from '../view/ViewImpl';
import { AccountDialog } from './AccountDialog';
import { defaultAccount, keepDefaultAccount } from './defaultAccount';

function faultOf(name: string, password: string): string | undefined {
  if (!name.trim() || !password) return 'username or password is undefined';
  // A stored name ends at the next "_", so such a name would be cut off.
  return name.includes('_') ? '账号不能包含下划线' : undefined;
}

/** The login by name alone. The password that it asks for is neither sent nor stored. */
export class AccountImpl extends ViewImpl<(code: number, account: string) => void> {
  static readonly NAME = 'accountImpl';
  readonly prefab = 'assets/abdesigns/ui/login/accountDialog';

  override onInit(): void {
    const view = this.node!.getComponent(AccountDialog)!;
    view.titleLb.text = MainTextDic.s6;
    view.btnLb.text = MainTextDic.s9;
    view.m_username.text = defaultAccount();
    view.btnClose.node.on('click', () => this.close());
    view.m_btnRegister.node.on('click', () => this.confirm(view.m_username.text, view.m_password.text));
  }

  private confirm(name: string, password: string): void {
    const fault = faultOf(name, password);
    if (fault) return void TipMgr.getInstance().showMsgTip(fault);
    keepDefaultAccount(name);
    this.param(0, '');
    this.close();
  }

  private close(): void {
    MainSceneMgr.getInstance().removeNode(this);
  }
}
