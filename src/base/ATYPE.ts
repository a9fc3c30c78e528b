/** The type of an activity that the server runs. */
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
  /** Packs that the player fills as he likes. */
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
  /** Feathers are found everywhere and spent in a shop of their own. */
  Feather = 24,
  /** A chicken runs over a board as the dice say. */
  ChickenRun = 25,
  /** The lucky wheel. */
  Turntable = 26,
  /** Tasks: worship the pets. */
  Worship = 27,
  /** `ActRecruitRank` between servers. */
  CrossRecruitRank = 28,
  /** `ActPrayRank` between servers. */
  CrossPrayRank = 29,
  /** `ActRitesRank` between servers. */
  CrossRitesRank = 30,
  /** Gifts for each day on which the player comes. */
  ActTaskLogin = 101,
  /** Tasks: reach higher levels. */
  ActTaskLevel = 102,
  /** Tasks: summon heroes. */
  ActTaskRecruitScore = 103,
  /** Tasks: pray for heroes in the hall of blessings. */
  ActTaskPrayScore = 104,
  /** Tasks: spend diamonds. */
  ActTaskDiamond = 105,
  /** Tasks: raise heroes of three countries. */
  ActTaskHero = 106,
  /** Tasks: buy for money. */
  ActTaskCharge = 107,
  /** Packs on sale. */
  ActGift = 108,
  /** Tasks: raise heroes' own weapons. */
  ActTaskWeapon = 109,
  /** Tasks: raise spirit stones. */
  ActTaskStone = 110,
  /** Tasks: turn the lucky wheel. */
  ActTaskTurntable = 111,
  /** Tasks: turn the goddess's cards. */
  ActTaskGoddess = 112,
  /** Gifts for legendary heroes and their stars. */
  NewHeroGift = 201,
  /** Some heroes are drawn more often. */
  ActRecruitUp = 202,
  /** Gifts for buying a little on several days. */
  ActRecharge = 203,
  /** A contest: who comes farthest in the campaign. */
  ActMlineRank = 301,
  /** A contest: who is the strongest. */
  ActPowerRank = 302,
  /** A contest: who raises spirit stones most often. */
  ActStoneRank = 303,
  /** A contest: who raises heroes' own weapons by the most levels. */
  ActWeaponRank = 304,
  /** A contest: who summons the most. */
  ActRecruitRank = 305,
  /** A contest: who prays the most. */
  ActPrayRank = 306,
  /** A contest: who worships the pets the most. */
  ActRitesRank = 307,
  /** The battle of wits. */
  ActWitBattle = 401,
  /** The goddess deals cards to turn. */
  ActGoddess = 402,
  /** The egg league, for which every player chooses a camp. */
  EggLeague = 403,
  /** A guest joins one of the player's heroes for a while. */
  heroContract = 404,
  /** A book of rewards for the holidays. */
  holidayOrder = 405,
  /** Workshops of the city war give double gold. */
  ActWshopDouble = 406,
  /** Heroes are handed in for others. */
  heroDisplace = 407,
  /** The ruin explorers. */
  Mysterious = 408,
  /** Packs that are on sale for a short time. */
  Timelimitedgift = 409,
  /** `ActWitBattle` between servers. */
  CrossActWitBattle = 501,
  /** `ActWshopDouble` between servers. */
  CrossActWshopDouble = 502,
  /** `EggLeague` between servers. */
  CrossEggLeague = 503,
  /** The chick brings gifts when heroes are summoned. */
  ChickenGift = 504,
  /** A reward for a sum of purchases. */
  Charge18 = 505,
  /** The territory war. */
  contendForHegemony = 506,
  /** The brave tower. */
  braveTower = 507,
}

/** A second numbering of two activity kinds. */
export enum SATYPE {
  Customized = 1,
  HeroGift = 2,
}
