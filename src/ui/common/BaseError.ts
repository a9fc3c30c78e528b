/**
 * Gives each reason an object of its own, with a number for sorting and a text made of prefix and
 * key. The numbers come from one counter that the base class and its subclasses share, so they
 * follow the order in which the static fields are created. The counter must stand above the
 * classes, because those fields use it while the module loads.
 */
let count = 0;

/** Reasons why a hero cannot be chosen. All reasons share one numbering, by which lists are sorted. */
export class BaseError {
  static readonly None = new BaseError('None');
  static readonly Lock = new BaseError('Lock');
  static readonly InDefTeam = new BaseError('InDefTeam');
  static readonly InGodWar = new BaseError('InGodWar');
  static readonly InGodWarCross = new BaseError('InGodWarCross');
  static readonly InWitBattle = new BaseError('InWitBattle');
  static readonly isLink = new BaseError('isLink');
  static readonly isQy = new BaseError('isQy');

  protected readonly prefix: string = 'HeroBaseError';
  /**
   * `None` gets 0 and `isQy` 7, then `NoSelf` goes on with 8. A reason inserted in between shifts
   * all later ones.
   */
  private readonly number = count++;

  constructor(readonly key: string) {}

  toNum(): number {
    return this.number;
  }

  toString(): string {
    return `${this.prefix}.${this.key}`;
  }
}

export class StarUpCostError extends BaseError {
  static readonly NoSelf = new StarUpCostError('NoSelf');
  static readonly NoCountry = new StarUpCostError('NoCountry');
  static readonly NoStar = new StarUpCostError('NoStar');
  static readonly FullPit = new StarUpCostError('FullPit');
  static readonly MaxStar = new StarUpCostError('MaxStar');
  protected override readonly prefix = 'HeroStarUpCostErr';
}

export class RebornError extends BaseError {
  /**
   * Has the same key as a star-up reason; only the prefix tells the two texts apart.
   */
  static readonly NoStar = new RebornError('NoStar');
  static readonly NoQuality = new RebornError('NoQuality');
  protected override readonly prefix = 'RebornErr';
}

export class ResetError extends BaseError {
  static readonly NoLv = new ResetError('NoLv');
  protected override readonly prefix = 'ResetErr';
}

export class ResolveError extends BaseError {
  static readonly FullSelect = new ResolveError('FullSelect');
  static readonly NoRewardCfg = new ResolveError('NoRewardCfg');
  protected override readonly prefix = 'ResolveErr';
}
