import { PSC } from '../../base/PSC';
import { SysDefine } from '../../base/SysDefine';
import { RichText, type SceneNode } from '../../engine';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { setLabel } from '../../framework/common/setLabel';
import { BindIdArray, BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import type { Message } from '../../framework/ecs/Message';
import { Global } from '../../framework/hub/Global';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GameModel } from '../../models/GameModel';
import { showAfterAnswer } from '../../models/showAfterAnswer';
import { StateView } from '../../ui/display/StateView';
import { DailyCopyType } from './DailyCopyDefine';
import type { DailyCopyUI } from './DailyCopyUI';
import { triesText } from './triesText';

const OPEN = 0;
const CLOSED = 1;

/** The days of the week, beginning with Monday. */
const DAYS = '一二三四五六日';

/** On which days of the week a copy is open. */
function openDays(dct: DailyCopyType): string {
  const days = GameModel.inst.MDailyCopy.getSettingCfgByType(dct)?.openCycle ?? [];
  return TextLanguage.getText(Strings.s2100023, days.map((day) => DAYS[day - 1]).join('、'));
}

/** The daily copies (small dungeons): which of them are open today, and the tries left. */
@BindSys(SysDefine.S20)
@regClassNameSign('DailyCopyEntity')
export class DailyCopyEntity extends Entity<DailyCopyUI> {
  override prefabPath = PathDefine.dailyCopy;
  override isOcclusion = false;

  private get gates(): [DailyCopyType, SceneNode][] {
    const { uGoldCopy, uExpCopy, uPieceCopy } = this.view;
    return [
      [DailyCopyType.Gold, uGoldCopy],
      [DailyCopyType.HeroExp, uExpCopy],
      [DailyCopyType.Piece, uPieceCopy],
    ];
  }

  override onLoadBefore(): void {
    showAfterAnswer(this, PSC.DCopyInfo, { dct: DailyCopyType.Piece });
  }

  override onInit(): void {
    for (const [dct, gate] of this.gates) gate.on('click', () => this.clickCopy(dct), this);
  }

  override onEnable(): void {
    this.updateCopyInfo();
  }

  updateCopyInfo(): void {
    const { MDailyCopy } = GameModel.inst;
    for (const [dct, gate] of this.gates) {
      const isOpen = MDailyCopy.isCopyOpen(dct);
      gate.getComponent(StateView)!.CurState = isOpen ? OPEN : CLOSED;
      gate.find('redPoint')!.active = isOpen && MDailyCopy.checkTimesEnough(dct);
      setLabel(gate, 'label_open', openDays(dct));
      gate.find('label_time')!.getComponent(RichText)!.text = triesText(dct);
    }
  }

  clickCopy(dct: DailyCopyType): void {
    if (GameModel.inst.MDailyCopy.isCopyOpen(dct)) Global.open(SysDefine.DailyCopyInfo, dct);
  }

  @BindIdArray([PSC.DCopyBat, PSC.DCopyMop, PSC.DCopyBuy, PSC.DCopyInfo])
  protected onRecvAll({ code }: Message): void {
    if (code === 0) this.updateCopyInfo();
  }
}
