/** The kind of an item or reward: the first element of every asset array and asset key. */
export enum ASSET {
  /** An item of the bag; the sub id says which. */
  item = 1,
  /** A hero; the fourth number is the star. */
  hero = 2,
  /** Pieces, of which a full set makes a hero. */
  hpic = 3,
  /** A piece of equipment. */
  equip = 4,
  /** A hero stone. */
  stone = 5,
  /** A hero's own weapon. */
  weapon = 6,
  /** A frame for the player's avatar. */
  frame = 7,
  /** A box whose content the player gets by opening it in the bag. */
  box = 8,
  /** Dust that gives experience to hero stones. */
  stoneExp = 9,
  /** A soul, which can replace a hero of one country as material. */
  heroSoul = 10,
  /** A soul that can replace a hero of any country as material. */
  heroSoulR = 11,
  /** A random hero stone: its kind is drawn when the player gets it. */
  stoneRan = 12,
  /** A random hero stone of a known suit and star. */
  stoneRanT = 13,
  /** A head for the player's avatar. */
  roleHead = 14,
  /** A box with hero stones. */
  stoneBox = 15,
  /** Diamonds, which players also buy for money. */
  diamond = 21,
  /** Coins, the common currency. */
  coin = 22,
  /** The player's experience. */
  exp = 23,
  /** Hero experience, which pays for heroes' levels. */
  hexp = 24,
  /** Stones for the breakthroughs of heroes. */
  qhs = 25,
  /** Points of the classic arena. */
  jjjf = 26,
  /** Tickets for draws; the sub id says for which. */
  zhs = 27,
  /** Essence, which the player gets for resolved heroes. */
  yh = 28,
  /** Coins of the guild. */
  armyCoin = 29,
  /** Coins of the maze. */
  mazeCoin = 30,
  /** Points of the daily tasks and of the reward books; the sub id says of which. */
  point = 31,
  /** Pieces, of which a full set makes a hero's own weapon. */
  weaponPiece = 32,
  /** Experience of the guild. */
  armyExp = 33,
  /** Coins from the reward books. */
  honourCoin = 34,
  /** Experience of the achievements. */
  huanli = 35,
  /** Jade from the maze. */
  yushi = 36,
  /** VIP experience. */
  vipExp = 37,
  /** Coins of the god war. */
  topWarCoin = 38,
  /** Eggs from the campaign, which the player smashes for a prize. */
  egg = 39,
  /** Coins of the egg league. */
  gameCoin = 40,
  /** Coins of the battle of wits. */
  intelligence = 41,
  /** Equipment of pets. */
  beastEquip = 42,
  /** Fruit that pays for the levels of pets. */
  petPiont = 43,
  /** Joy of the chick among the achievements. */
  chickpoint = 44,
  /** A weapon that players take onto the board. */
  xWeapon = 45,
  /** Marks and tools of events; the sub id says which. */
  xFeather = 46,
  /** Feathers, which players collect during an event and spend in its shop. */
  feather = 47,
  /** Badges of the chicken run. */
  chickenbadge = 48,
  /** Points of the lucky wheel. */
  turntableScore = 49,
  /** Points of the peak arena. */
  topArenaPoint = 50,
  /** Feathers of the Christmas event. */
  featherChris = 51,
  /** Notes for courses of the casting college, which improve equipment. */
  equipNote = 52,
  /** Items of the New Year's event. */
  newYearItem = 53,
  /** Amber. */
  hupo = 54,
  /** Coins of the ruins. */
  mysteryCoin = 55,
  /** Coins of the carnival. */
  carnieCoin = 56,
  /** Tools of the tile game. */
  xSheep = 57,
  /** Coins of the cross-server god war. */
  topWarCrossCoin = 58,
  /** Stamina for the territory war. */
  tili = 59,
  /** Feathers of the territory war. */
  contendFeather = 60,
  /** Morale in the territory war. */
  shiqi = 61,
  /** Pills that raise a hero's properties. */
  medicinalPowder = 62,
  /** Stands for all weapons of the board, where the player sees how to get them. */
  xWeaponCopy = 1000,
  /** The right to more speed-ups of idle time. */
  speedUpRights = 1001,
  /** Free fights in the brave tower; the sub id is the activity. */
  BTowerTicket = 1002,
}
