import { component, type Label } from '../../engine';
import { convertPower } from '../../framework/common/shortNumbers';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import type { StateView } from '../../ui/display/StateView';
import type { CountryBuffComp } from '../../ui/composite/CountryBuffComp';
import { countryBuffOf } from './rules/countryBonus';

declare global {
  interface Components {
    EmbattleCountryBuff: EmbattleCountryBuff;
  }
}

/** The line above a team: the player's name, the power and the badge of the country bonus. */
@component('EmbattleCountryBuff')
export class EmbattleCountryBuff extends BaseComponent {
  countryBuff!: CountryBuffComp;
  nameLb!: Label;
  powerLb!: Label;
  /** 0 with the badge, 2 without. */
  state!: StateView;

  override onLoad(): void {
    this.countryBuff.canClick = true;
  }

  /** Shows the country bonus of these heroes; without a list hides the badge. */
  updateCountryBuff(families?: readonly number[] | null): void {
    this.countryBuff.node.active = Boolean(families);
    if (families) this.countryBuff.updateTeam(countryBuffOf(families));
  }

  updateName(name: string): void {
    this.nameLb.text = name;
  }

  udpatePower(power?: number | null): void {
    this.powerLb.text = convertPower(power ?? 0);
  }
}
