/** Types of activities, which the server starts and ends. */
export enum ATYPE {
  /** The older type of `ActTaskLevel`. */
  Level = 1,
  /** The older type of `ActTaskLogin`. */
  Login = 2,
  /** The older type of `ActTaskRecruitScore`. */
  RecruitScore = 3,
  /** The older type of `ActTaskHero`. */
  Hero = 4,
  /** The older type of `ActRecruitUp`. */
  RecruitUp = 5,
  /** The older type of `ActRecharge`. */
  Recharge = 6,
  /** The older type of `ActGift`. */
  Gift = 7,
  /** The older type of `ActTaskDiamond`. */
  Diamond = 8,
  /** Gift packs whose content the player chooses. */
  Customized = 9,
  /** The older type of `NewHeroGift`. */
  HeroGift = 10,
  /** The older type of `ActPowerRank`. */
  PowerRank = 11,
  /** The older type of `ActMlineRank`. */
  MlineRank = 12,
  /** The older type of `ActWitBattle`. */
  WitBattle = 13,
  /** The older type of `ActTaskWeapon`. */
  WeaponTask = 14,
  /** The older type of `ActTaskStone`. */
  StoneTask = 15,
  /** The older type of `ActWeaponRank`. */
  WeaponRank = 16,
  /** The older type of `ActStoneRank`. */
  StoneRank = 17,
  /** The older type of `ActTaskPrayScore`. */
  PrayScore = 18,
  /** The older type of `ActRecruitRank`. */
  RecruitRank = 19,
  /** The older type of `ActPrayRank`. */
  PrayRank = 20,
  /** The older type of `ActGoddess`. */
  Goddess = 21,
  /** The older type of `ActTaskCharge`. */
  ChargeTask = 22,
  /** The older type of `ActWshopDouble`. */
  WshopDouble = 23,
  /** Players find feathers and spend them in a special shop. */
  Feather = 24,
  /** The chicken run: dice move a chicken around a ring of fields. */
  ChickenRun = 25,
  /** The lucky wheel. */
  Turntable = 26,
  /** Tasks: worship the pets. */
  Worship = 27,
  /** Cross-server `ActRecruitRank`. */
  CrossRecruitRank = 28,
  /** Cross-server `ActPrayRank`. */
  CrossPrayRank = 29,
  /** Cross-server `ActRitesRank`. */
  CrossRitesRank = 30,
  /** Gifts for each day with a login. */
  ActTaskLogin = 101,
  /** Tasks: reach higher levels. */
  ActTaskLevel = 102,
  /** Tasks: summon heroes. */
  ActTaskRecruitScore = 103,
  /** Tasks: pray for heroes in the house of blessings. */
  ActTaskPrayScore = 104,
  /** Tasks: spend diamonds. */
  ActTaskDiamond = 105,
  /** Tasks: raise heroes of three countries. */
  ActTaskHero = 106,
  /** Tasks: make purchases with money. */
  ActTaskCharge = 107,
  /** Gift packs on sale. */
  ActGift = 108,
  /** Tasks: improve heroes' own weapons. */
  ActTaskWeapon = 109,
  /** Tasks: improve hero stones. */
  ActTaskStone = 110,
  /** Tasks: turn the lucky wheel. */
  ActTaskTurntable = 111,
  /** Tasks: turn the goddess's cards. */
  ActTaskGoddess = 112,
  /** Gifts for getting legendary heroes and for raising their stars. */
  NewHeroGift = 201,
  /** Some heroes are drawn more often. */
  ActRecruitUp = 202,
  /** Gifts for small purchases on several days. */
  ActRecharge = 203,
  /** Contest: the furthest progress in the campaign. */
  ActMlineRank = 301,
  /** Contest: the greatest power. */
  ActPowerRank = 302,
  /** Contest: the most improvements of hero stones. */
  ActStoneRank = 303,
  /** Contest: the most levels gained by heroes' own weapons. */
  ActWeaponRank = 304,
  /** Contest: the most summoned heroes. */
  ActRecruitRank = 305,
  /** Contest: the most prayers in the house of blessings. */
  ActPrayRank = 306,
  /** Contest: the most offerings to the pets. */
  ActRitesRank = 307,
  /** The battle of wits: the player merges an army and sends it against a boss. */
  ActWitBattle = 401,
  /** The goddess's cards: each card that the player turns is a prize. */
  ActGoddess = 402,
  /** The egg league: players of two camps throw stones at their bosses. */
  EggLeague = 403,
  /** A guest hero serves the player, with the level and stars of one of the player's heroes. */
  heroContract = 404,
  /** A reward book for the holidays. */
  holidayOrder = 405,
  /** The workshops of the city war bring double gold. */
  ActWshopDouble = 406,
  /** The player exchanges heroes for others. */
  heroDisplace = 407,
  /** The ruin explorers: boards on which the player digs for prizes. */
  Mysterious = 408,
  /** Gift packs that are on sale for a short time. */
  Timelimitedgift = 409,
  /** Cross-server `ActWitBattle`. */
  CrossActWitBattle = 501,
  /** Cross-server `ActWshopDouble`. */
  CrossActWshopDouble = 502,
  /** Cross-server `EggLeague`. */
  CrossEggLeague = 503,
  /** Each legendary summon may bring an additional gift. */
  ChickenGift = 504,
  /** A reward for purchases of a certain sum. */
  Charge18 = 505,
  /** The territory war of the guilds. */
  contendForHegemony = 506,
  /** The brave tower, whose floors the player wins one after the other. */
  braveTower = 507,
}

/** Other numbers of two activity types; the code does not use them. */
export enum SATYPE {
  Customized = 1,
  HeroGift = 2,
}
