import type { SceneNode } from '../../engine';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { Entity } from '../../framework/ecs/Entity';
import { Global } from '../../framework/hub/Global';
import type { Red } from '../../navigation/Red';
import { UtilUI } from '../../ui/composite/UtilUI';
import { GodWarGuessRecordItem } from './GodWarGuessRecordItem';
import type { GodWarGuessRecordView } from './GodWarGuessRecordView';
import type { GodWarGuess } from './GodWarModel';
import { matchOf, posToRank, sidesOf } from './rules/positions';
import type { GodWarSide } from './wars';

/** All guesses of the player, the newest first, and their rewards. */
export abstract class GodWarGuessRecords extends Entity<GodWarGuessRecordView> {
  protected abstract readonly war: GodWarSide;
  protected abstract readonly red: keyof typeof Red.keys;
  /** The guesses that the list currently shows. */
  private rows: readonly GodWarGuess[] = [];

  override onInit(): void {
    const { view } = this;
    view.rewardRed.setRedName(this.red);
    view.onClickReward = () => this.take();
    view.list.renderEvent = (node, i) => {
      const guess = this.rows[i];
      if (guess) this.drawRow(node, guess);
    };
  }

  override onEnter(): void {
    this.refresh();
  }

  protected refresh(): void {
    const { view, guesses } = this;
    this.rows = guesses.sort((a, b) => b.time - a.time);
    view.list.numItems = guesses.length;
    view.rewardNode.active = guesses.length > 0;
    view.noRecNode.active = guesses.length === 0;
    view.rewardBtnLb.text = TextLanguage.getText(Strings.s2260005);
    UtilUI.showUsable(
      view.rewardNode,
      guesses.some(({ isGet }) => isGet === 1),
    );
  }

  private get guesses(): GodWarGuess[] {
    return this.war.model().guess ?? [];
  }

  private drawRow(node: SceneNode, { pos, advertise, costType, isGet }: GodWarGuess): void {
    const { guessedPlace, rewardOf, look } = this.war;
    const match = matchOf(pos);
    const [guessed, winner, left, right] = [pos, match, ...sidesOf(match)].map((at) => guessedPlace(pos, at));
    const row = rewardOf(posToRank(match));
    node
      .getComponent(GodWarGuessRecordItem)!
      .updateView(guessed, winner, left, right, row, advertise, costType, isGet, look);
  }

  private take(): void {
    const { guesses } = this;
    if (guesses.length === 0) return Global.showTipId(Strings.s2420052);
    if (!guesses.some(({ isGet }) => isGet === 1)) {
      const model = this.war.model();
      const isOpen = guesses.some(({ pos }) => !model.getPosMap(matchOf(pos)));
      return Global.showTipId(isOpen ? Strings.s2420051 : Strings.s3100088);
    }
    void this.war.model().sendGuessAward();
  }
}
