import type { Asset, GodWarRewardRow } from '../../base/tables';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { Entity } from '../../framework/ecs/Entity';
import { canPay } from '../../ui/helpers/Expend';
import { Global } from '../../framework/hub/Global';
import { AssetHelp } from '../../items/AssetHelper';
import { Switch } from '../../launcher/Switch';
import { ADType } from '../../launcher/TaUtil';
import type { GodWarGuessView } from './GodWarGuessView';
import { guessPrice, guessReward, PriceKind } from './rules/guesses';
import { posToRank, sidesOf } from './rules/positions';
import type { GodWarSide } from './wars';

const nameOf = (asset: Asset): string => {
  const { num, name } = AssetHelp.getResInfo(...asset);
  return `${num}${name}`;
};

/** Lets the player guess the winner of a match. The parameter is the place that both players fight for. */
export abstract class GodWarGuessScreen extends Entity<GodWarGuessView, number> {
  protected abstract readonly war: GodWarSide;
  private row: GodWarRewardRow | undefined;
  private choice: { pos: number; kind: PriceKind } | null = null;
  /** Ignores further taps while a guess is being sent. */
  private isSending = false;

  override onInit(): void {
    const { view, war } = this;
    this.row = war.rewardOf(posToRank(this.param));
    const { row } = this;
    sidesOf(this.param).forEach((pos, i) => {
      const pit = i === 0 ? view.leftPit : view.rightPit;
      pit.onClickPrice1 = () => this.choose(pos, PriceKind.item);
      pit.onClickPrice2 = () => this.choose(pos, PriceKind.coin);
      const place = war.model().getPosMap(pos);
      if (place) pit.updateView(place.playerId, war.look, row?.guessNeedItem, row?.guessNeedCion);
    });
    view.onClickCoin = () => void this.confirm(0);
    view.onClickAd = () => void this.confirm(1);
    view.showAdvert(Switch.isAD);
    this.explain();
  }

  private choose(pos: number, kind: PriceKind): void {
    const price = this.row && guessPrice(this.row, kind);
    if (!price || !canPay(price)) return;
    this.choice = { pos, kind };
    const [left, right] = sidesOf(this.param);
    this.view.leftPit.select(pos === left ? kind : null);
    this.view.rightPit.select(pos === right ? kind : null);
    this.explain();
  }

  private explain(): void {
    const { row, choice, view } = this;
    view.explainLb.node.active = row !== undefined && choice !== null;
    if (!row || !choice) return;
    const [right, wrong] = [true, false].map((isRight) => nameOf(guessReward(row, choice.kind, isRight)));
    view.explainLb.text = TextLanguage.getText(Strings.s2420028, right, wrong);
  }

  private async confirm(advertise: 0 | 1): Promise<void> {
    if (this.isSending) return;
    if (!this.choice) return Global.showTipId(Strings.s2420036);
    this.isSending = true;
    const isPaid = advertise === 0 || (await Global.showADView(ADType.godWarGuess));
    // The choice is still the same: the advertisement has covered the screen.
    const { pos, kind } = this.choice;
    if (isPaid) await this.war.model().sendGuess(pos, advertise, kind);
    this.isSending = false;
  }

  protected closeWhenDone(code: number): void {
    if (code === 0) this.dispose();
  }
}
