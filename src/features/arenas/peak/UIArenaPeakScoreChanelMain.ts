import { Color, component, type Label } from '../../../engine';
import { formats } from '../../../framework/common/format';
import { Strings } from '../../../framework/common/Strings';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { ScoreNotice } from './ArenaPeakDefine';

declare global {
  interface Components {
    'arenaPeak/UIArenaPeakScoreChanelMain': UIArenaPeakScoreChanelMain;
  }
}

const GAIN = '#4FFA3F';
const LOSS = '#FF5F54';

@component('arenaPeak/UIArenaPeakScoreChanelMain')
export class UIArenaPeakScoreChanelMain extends EntityView {
  title!: Label;
  content!: Label;
  currentScore!: Label;
  /** The change; empty for a new season. */
  chanelScore!: Label;

  updateData({ score, chanelScore, isNewSeason }: ScoreNotice): void {
    const { s2440044, s2440039, s2440045, s2440040 } = Strings;
    this.title.text = TextLanguage.getText(isNewSeason ? s2440044 : s2440039);
    const words = TextLanguage.getText(isNewSeason ? s2440045 : s2440040);
    this.content.text = formats(words, chanelScore);
    this.currentScore.text = String(score);
    if (isNewSeason) return;
    const hasGained = chanelScore > 0;
    this.chanelScore.text = `${hasGained ? '+' : ''}${chanelScore}`;
    this.chanelScore.color = Color.parse(hasGained ? GAIN : LOSS);
  }
}
