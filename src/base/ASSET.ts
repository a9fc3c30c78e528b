/** The kind of an item or reward: the first element of every asset array and asset key. */
export enum ASSET {
  /** A thing of the bag; the sub id says which. */
  item = 1,
  /** A hero, with his star as the fourth number. */
  hero = 2,
  /** Pieces that make a hero. */
  hpic = 3,
  /** A piece of equipment. */
  equip = 4,
  /** A spirit stone that heroes wear. */
  stone = 5,
  /** A hero's own weapon. */
  weapon = 6,
  /** A frame around the player's head. */
  frame = 7,
  /** A box that is opened from the bag. */
  box = 8,
  /** Dust that raises the levels of spirit stones. */
  stoneExp = 9,
  /** Stands in for a hero of a country where heroes are asked for. */
  heroSoul = 10,
  /** As `heroSoul`, of any country. */
  heroSoulR = 11,
  /** A spirit stone that is drawn when it is opened. */
  stoneRan = 12,
  /** As `stoneRan`, of a known set. */
  stoneRanT = 13,
  /** A head that the player can show. */
  roleHead = 14,
  /** A box of spirit stones. */
  stoneBox = 15,
  /** Diamonds, which are also bought for money. */
  diamond = 21,
  /** Gold coins. */
  coin = 22,
  /** The player's experience. */
  exp = 23,
  /** Experience that raises heroes. */
  hexp = 24,
  /** Stones for the breakthroughs of heroes. */
  qhs = 25,
  /** Points of the arena. */
  jjjf = 26,
  /** Tickets for draws; the sub id says for which. */
  zhs = 27,
  /** What is left of heroes who were given up. */
  yh = 28,
  /** Coins of the guild. */
  armyCoin = 29,
  /** Coins of the maze. */
  mazeCoin = 30,
  /** Points of the daily tasks and of the reward books; the sub id says of which. */
  point = 31,
  /** Pieces that make a hero's own weapon. */
  weaponPiece = 32,
  /** Experience of the guild. */
  armyExp = 33,
  /** Coins of honour. */
  honourCoin = 34,
  /** Experience of achievements. */
  huanli = 35,
  /** Jade from the maze. */
  yushi = 36,
  /** VIP experience. */
  vipExp = 37,
  /** Coins of the god war. */
  topWarCoin = 38,
  /** Eggs of the campaign, to be smashed. */
  egg = 39,
  /** Coins of the egg league. */
  gameCoin = 40,
  /** Coins of the battle of wits. */
  intelligence = 41,
  /** Equipment of pets. */
  beastEquip = 42,
  /** Fruit that raises the levels of pets. */
  petPiont = 43,
  /** The joy of the chick. */
  chickpoint = 44,
  /** A tool that the player takes to the board. */
  xWeapon = 45,
  /** Tools of events; the sub id says which. */
  xFeather = 46,
  /** Feathers of many colours, found in an event and spent in its shop. */
  feather = 47,
  /** Badges of the chicken's run. */
  chickenbadge = 48,
  /** Points of the lucky wheel. */
  turntableScore = 49,
  /** Points of the peak arena. */
  topArenaPoint = 50,
  /** Feathers of the Christmas event. */
  featherChris = 51,
  /** Notes of the college that teaches about equipment. */
  equipNote = 52,
  /** Things of the New Year's event. */
  newYearItem = 53,
  /** Amber. */
  hupo = 54,
  /** Coins of the ruins. */
  mysteryCoin = 55,
  /** Coins of the carnival. */
  carnieCoin = 56,
  /** Tools of the tile game. */
  xSheep = 57,
  /** Coins of the god war between servers. */
  topWarCrossCoin = 58,
  /** Stamina of the territory war. */
  tili = 59,
  /** Feathers of the territory war. */
  contendFeather = 60,
  /** Morale of the territory war. */
  shiqi = 61,
  /** Pills that raise a hero's properties. */
  medicinalPowder = 62,
  /** Stands for all tools of the board where the player is shown how to get them. */
  xWeaponCopy = 1000,
  /** The right to a speed-up. */
  speedUpRights = 1001,
  /** Free fights in the brave tower; the sub id is its event. */
  BTowerTicket = 1002,
}
