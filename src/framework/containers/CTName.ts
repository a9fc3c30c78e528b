/** Names of alarms, used as `CTName[CTName.MLineHandUp]`. A name with a slot stands for one alarm per id. */
export enum CTName {
  Finger = 0,
  'CampTest{0}' = 1,
  MLineHandUp = 2,
  'ScrollNotic{0}' = 3,
  'OpenSerRankGift{0}' = 4,
  'witBattle{0}' = 5,
  godsWorship = 6,
  arenaPeakEnd = 7,
  'yearGoods{0}' = 8,
  arenaPeakStart = 9,
}
