export class FundHelper {
  /** Shows what the growth fund would give a player of the new level. */
  static onRoleLvGuide(): void {}

  // The same of the funds for stones, the tower and the beast island, after a battle that was won there.
  static onMLineEndGuide(): void {}
  static onllPagodaEndGuide(): void {}
  static onBeastEndGuide(): void {}
}
