import { LOG } from '../../../base/LOG';
import { SysDefine } from '../../../base/SysDefine';
import { Strings } from '../../../framework/common/Strings';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { AgreeText } from '../../../launcher/agree/AgreeImpl';
import { GameCFG } from '../../../launcher/GameCFG';
import { Http } from '../../../launcher/Http';
import { AgreeComp } from './AgreeComp';

type AgreeParam = [withButtons?: boolean, text?: AgreeText, onAgree?: () => void, onDisagree?: () => void];

const PIECE = 100;

/** The user agreement or the privacy policy, to be read again. */
@BindSys(SysDefine.AgreeDialog)
@regClassNameSign('AgreeDialog')
export class AgreeDialog extends Entity<never, AgreeParam> {
  override prefabPath = PathDefine.uiHead.playerInfo.self.agree_prefab;
  private comp!: AgreeComp;

  override onInit(): void {
    const [withButtons = false, text, onAgree, onDisagree] = this.param;
    const comp = (this.comp = this.node.getComponent(AgreeComp)!);
    const answer = (callback?: () => void) => () => {
      callback?.();
      this.dispose();
    };
    comp.setST(withButtons);
    comp.onAgree = answer(onAgree);
    comp.onUnAgree = answer(onDisagree);
    comp.onClose = answer();
    const title = text === AgreeText.Agreement ? Strings.s2260043 : Strings.s2260042;
    comp.setTitle(TextLanguage.getText(title));
  }

  override onEnter(): void {
    void this.load(this.param[1] === AgreeText.Agreement ? GameCFG.getAgreeUrl() : GameCFG.getSecretUrl());
  }

  private async load(address: string): Promise<void> {
    try {
      const { ua = '' } = (await Http.get(address)) as { ua?: string };
      if (!this.destroyed) this.comp.setContent(piecesOf(ua));
    } catch (error) {
      LOG.W(String(error));
    }
  }
}

const piecesOf = (text: string): string[] =>
  Array.from({ length: Math.ceil(text.length / PIECE) }, (_, i) => text.slice(i * PIECE, (i + 1) * PIECE));
