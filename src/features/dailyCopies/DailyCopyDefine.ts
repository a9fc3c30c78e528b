export enum DailyCopyType {
  Gold = 1,
  HeroExp = 2,
  Piece = 3,
}

export const COPIES: readonly DailyCopyType[] = [
  DailyCopyType.Gold,
  DailyCopyType.HeroExp,
  DailyCopyType.Piece,
];
