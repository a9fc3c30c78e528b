export class FundHelper {
  /** Shows what the growth fund would give a player of the new level. */
  static onRoleLvGuide(): void {}
}
