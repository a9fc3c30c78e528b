import { clock, isValid } from '../../engine';
import { GameCFG } from '../GameCFG';
import { Http } from '../Http';
import { LoginTool } from '../login/LoginTool';
import { MainTextDic } from '../tips/MainTextDic';
import { MainSceneMgr } from '../view/MainSceneMgr';
import { ViewImpl } from '../view/ViewImpl';
import { AgreeUI } from './AgreeUI';

export enum AgreeText {
  Agreement,
  Privacy,
}

type AgreeParam = [withButtons: boolean, text: AgreeText, answer?: (accepted: boolean) => void];

const DELAY = 100;

/** Shows the user agreement or the privacy policy. */
export class AgreeImpl extends ViewImpl<AgreeParam> {
  static readonly NAME = 'AgreeImpl';
  readonly prefab = 'assets/resources/common/agreeMain';

  override onInit(): void {
    const ui = this.node!.getComponent(AgreeUI)!;
    const [withButtons, text] = this.param;
    const isAgreement = text === AgreeText.Agreement;
    ui.setST(withButtons);
    ui.setTitle(isAgreement ? MainTextDic.s21 : MainTextDic.s20);
    ui.onAgree = () => {
      LoginTool.setAgree(true);
      this.answer(true);
    };
    ui.onUnAgree = ui.onClose = () => this.answer(false);
    const address = isAgreement ? GameCFG.getAgreeUrl() : GameCFG.getSecretUrl();
    clock.after(DELAY, () => void this.load(ui, address));
  }

  private async load(ui: AgreeUI, address: string): Promise<void> {
    const reply = (await Http.get(address).catch(() => null)) as { ua?: string } | null;
    if (isValid(ui)) {
      const lines = (reply?.ua ?? '').split('\n').map((line) => line.trimEnd());
      ui.setContent(lines.filter(Boolean));
    }
  }

  private answer(accepted: boolean): void {
    this.param[2]?.(accepted);
    MainSceneMgr.getInstance().removeNode(this);
  }
}
