import { isValid, SpriteFrame } from '../../engine';
import { GameCFG } from '../GameCFG';
import { MainMgr } from '../login/MainMgr';
import { MainTool } from '../login/MainTool';
import { Mid, type MidEvents } from '../login/Mid';
import { page } from '../page';
import { Switch } from '../Switch';
import { DialogImpl } from '../tips/DialogImpl';
import { MainTextDic } from '../tips/MainTextDic';
import { LayerLevel } from '../view/LayerLevel';
import { LoadMgr } from '../view/LoadMgr';
import { MainSceneMgr } from '../view/MainSceneMgr';
import { ViewImpl } from '../view/ViewImpl';
import { clearDownloads } from './clearDownloads';
import { LoadingEnum } from './LoadingEnum';
import { UpdateUI } from './UpdateUI';

/** Backgrounds from which a platform can choose; the first stands for the prefab's own. */
const BACKGROUNDS = ['', 'bg_login'];

type Handler<M extends Mid> = (...args: MidEvents[M]) => void;

/** Shows the progress of the start. */
export class UpdateImpl extends ViewImpl<boolean | undefined> {
  static readonly NAME: string = 'updateImpl';
  readonly prefab = 'assets/resources/front/renew';
  protected ui!: UpdateUI;
  private steps = 0;
  private message = '';
  private readonly stops: (() => void)[] = [];

  override onLoadBefore(): void {
    const background = this.background;
    if (background) this.loads = [[background, SpriteFrame]];
  }

  override onInit(): void {
    this.ui = this.node!.getComponent(UpdateUI)!;
    this.listen(Mid.UpdateDownload, (...report) => this.showDownload(...report));
    this.listen(Mid.Load_MsgAndProVal, (text) => this.step(text));
    this.listen(Mid.Load_Full, () => this.showProgress(1));
    this.listen(Mid.Load_Msg, (text) => this.say(text));
    this.listen(Mid.ShowErrDialog, (content, confirmBtnCb, isDoubleBtn = false, cancelBtnCb) => {
      const param = { content, confirmBtnCb, isDoubleBtn, cancelBtnCb, isShowClose: false };
      void MainSceneMgr.getInstance().addNode(DialogImpl, DialogImpl.NAME, LayerLevel.middle, param);
    });
    const background = this.background;
    if (background) this.ui.bgSp.frame = LoadMgr.getInstance().get(background) as SpriteFrame;
    this.offerClearing();
    this.showProgress(0);
  }

  override onDestory(): void {
    for (const stop of this.stops) stop();
    super.onDestory();
  }

  setHealth(): void {
    if (!isValid(this.node)) return;
    const [health, sign] = [GameCFG.getHealth(), GameCFG.getVersign()];
    if (health) this.ui.healthLb.text = health;
    if (sign) this.ui.versignLb.text = sign;
  }

  protected say(text: string): void {
    this.message = text;
    this.ui.tipLb.text = text;
  }

  private get background(): string {
    const name = BACKGROUNDS[page.AgentDefine?.loadingBG ?? 0];
    return name ? `assets/resources/bg/${name}/spriteFrame` : '';
  }

  private listen<M extends Mid>(id: M, handler: Handler<M>): void {
    const hub = MainMgr.getInstance();
    // The layers may be removed without notice to this view.
    const whileShown: Handler<M> = (...args) => {
      if (isValid(this.node)) handler(...args);
    };
    hub.addEvent(id, whileShown);
    this.stops.push(() => hub.removeEvent(id, whileShown));
  }

  private offerClearing(): void {
    const { btnClear, clearLb, clearTipLb } = this.ui;
    btnClear.node.active = clearTipLb.node.active = Switch.isMINIGame();
    clearLb.text = MainTextDic.s47;
    clearTipLb.text = MainTextDic.s46;
    btnClear.node.on('click', () => void clearDownloads());
  }

  private step(text = ''): void {
    this.steps++;
    this.showProgress(Math.min(Math.round((this.steps / LoadingEnum.End) * 100) / 100, 1));
    this.say(text || this.message);
  }

  private showDownload(...[text, suffix, done, total, step, steps]: MidEvents[Mid.UpdateDownload]): void {
    const got = Math.min(done, total);
    this.showProgress(total === 0 ? 0 : got / total);
    const count = step !== undefined && steps !== undefined ? `(${Math.min(step, steps)}/${steps})` : '';
    const bytes = `${MainTool.byteConvertStr(got)}/${MainTool.byteConvertStr(total)}`;
    this.ui.tipLb.text = text + bytes + suffix + count;
  }

  private showProgress(ratio: number): void {
    this.ui.bar.progress = ratio;
    this.ui.percentLb.text = `${Math.floor(100 * ratio)}%`;
  }
}
