import { component, type Label, type ProgressBar, type Sprite } from '../../../engine';
import { Strings } from '../../../framework/common/Strings';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { EntityView } from '../../../framework/ecs/EntityView';
import { GameModel } from '../../../models/GameModel';
import type { Rec } from '../../../net/schema/fields';
import type { StateView } from '../../../ui/display/StateView';
import type { UIArenaMergeResultItem } from './UIArenaMergeResultItem';

declare global {
  interface Components {
    'arenaMerge/UIArenaMergeResult': UIArenaMergeResult;
  }
}

/** The result of a match. */
@component('arenaMerge/UIArenaMergeResult')
export class UIArenaMergeResult extends EntityView {
  /** 0 won, 1 lost. */
  winState!: StateView;
  /** 1 after a replay. */
  replayState!: StateView;
  record!: Label;
  progress!: ProgressBar;
  score!: Label;
  gradeIcon!: Sprite;
  uiAtk!: UIArenaMergeResultItem;
  uiDef!: UIArenaMergeResultItem;

  updateData(data: Rec<'MatchResult'>, isReplay: boolean): void {
    const { MArenaMerge } = GameModel.inst;
    const { isWin, record, mbase, ebase, mxiao, exiao } = data;
    this.winState.CurState = isWin === 1 ? 0 : 1;
    this.replayState.CurState = isReplay ? 1 : 0;
    this.record.text = `${TextLanguage.getText(Strings.s2440043)}:${record}`;
    this.progress.progress = Math.min(1, MArenaMerge.getScoreBar());
    this.score.text = `${MArenaMerge.getScroe()}/${MArenaMerge.getNextScoreData()}`;
    void this.gradeIcon.url(this, MArenaMerge.getGradeIcon());
    if (mbase && mxiao) this.uiAtk.updateData(MArenaMerge.getPlayBase(mbase), mxiao);
    if (ebase && exiao) this.uiDef.updateData(MArenaMerge.getPlayBase(ebase), exiao);
  }
}
