import { Button, EditBox, Label } from '../../engine';
import { TipMgr } from '../tips/TipMgr';
import { MainSceneMgr } from '../view/MainSceneMgr';
import { ViewImpl } from '../view/ViewImpl';
import { isIdentityNumber, isName } from './identity';

interface RealNameParam {
  /** The window cannot be closed. */
  force: boolean;
  firstVerify: boolean;
  confrim: (number: string, name: string) => void;
  cancle: () => void;
}

/** Asks for the player's identity. */
export class RealNameImpl extends ViewImpl<RealNameParam> {
  static readonly NAME = 'RealNameImpl';
  readonly prefab = 'assets/abdesigns/ui/announcement/realName';

  override onInit(): void {
    const ui = this.node!.find('UI')!;
    const { force, firstVerify, confrim, cancle } = this.param;
    const text = (field: string) => ui.find(field)!.getComponent(EditBox)!.text;
    if (!firstVerify)
      ui.find('bl_tip')!.getComponent(Label)!.text = '您的实名信息认证失败，请重新进行实名认证。';
    ui.find('bt_check')!.on('click', () => {
      const [number, name] = [text('input_id'), text('input_name')];
      const fault = faultOf(number, name);
      if (fault) void TipMgr.getInstance().showMsgTip(fault);
      else confrim(number, name);
    });
    const close = ui.find('dialog/btnClose')!.getComponent(Button)!;
    close.node.active = !force;
    close.node.on('click', () => {
      cancle();
      MainSceneMgr.getInstance().removeNode(this);
    });
  }
}

function faultOf(number: string, name: string): string | null {
  if (!name) return '输入的名字不能是空';
  if (!number) return '输入的身份证号码不能是空';
  if (!isName(name)) return '输入的名字有误';
  return isIdentityNumber(number) ? null : '输入的身份证号码有误';
}
