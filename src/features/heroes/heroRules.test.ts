import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { ASSET } from '../../base/ASSET';
import { ConfigEnum } from '../../base/ConfigEnum';
import { PSC } from '../../base/PSC';
import { Ref } from '../../base/Ref';
import { SysDefine } from '../../base/SysDefine';
import { HeroUtil } from '../../battle/engine/formulas/HeroUtil';
import { PiecemealCfgMgr } from '../../config/PiecemealCfgMgr';
import { RefDataMgr } from '../../config/RefDataMgr';
import { clock, frames, JsonAsset } from '../../engine';
import { fillManagers } from '../../enter/fillManagers';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { Message } from '../../framework/ecs/Message';
import { SingletonMgr } from '../../framework/ecs/SingletonMgr';
import { GameMgr } from '../../framework/hub/GameMgr';
import { Global } from '../../framework/hub/Global';
import { LoadMgr } from '../../framework/loader/LoadMgr';
import type { AssetInfo } from '../../framework/hub/AssetInfo';
import { Hero } from '../../items/builders';
import { GameModel } from '../../models/GameModel';
import { CountryType, LvUpError } from './HeroDefine';
import { HeroHelper } from './HeroHelper';
import type { StarUpCandidate } from './starUp';

const [HUMAN, GOD] = [CountryType.Ren, CountryType.Shen];
const [COMMON, RARE, LEGEND, OTHER_LEGEND, GOD_LEGEND] = [1, 2, 3, 4, 5];
const SOUL = 23;

const family = (familyId: number, quality: number, country: number) => ({
  familyId,
  quality,
  country,
  baseStar: 10 * quality,
  atkType: 1,
  skill1: [familyId * 10 + 1, familyId * 10 + 2],
});

const TABLES: Partial<Record<keyof typeof Ref, unknown[]>> = {
  Hero: [
    family(COMMON, 1, HUMAN),
    family(RARE, 2, HUMAN),
    family(LEGEND, 3, HUMAN),
    family(OTHER_LEGEND, 3, HUMAN),
    family(GOD_LEGEND, 3, GOD),
  ],
  HeroLv: Array.from({ length: 30 }, (_, at) => ({
    heroLevel: at + 1,
    ExpCost: 10,
    coinCost: 5,
    needStar: at + 1 >= 25 ? 30 : 10,
    ...(at + 1 === 10 && { qhsCost: 7 }),
    ...(at + 1 === 15 && { needLv: 12, qhsCost: 0 }),
  })),
  HeroStar: [
    {
      heroStar: 20,
      needHero: [
        [1, 20],
        [2, 20],
      ],
      needHero2: [[3, 20]],
    },
    {
      heroStar: 30,
      needHero: [
        [1, 30],
        [2, 30],
      ],
      needHero2: [[3, 30]],
    },
    {
      heroStar: 60,
      needHero: [[3, 50]],
      needHero2: [],
      backOneself: [0, 2],
      backSoul2: [[ASSET.heroSoul, SOUL, 8]],
    },
  ],
  HeroSkill: [
    { heroLevel: 1, getSkill: 1, skillLv: 1 },
    { heroLevel: 9, getSkill: 1, skillLv: 2 },
  ],
  item: [{ item_id: ASSET.heroSoul, sub_id: SOUL, parm: [HUMAN, 30] }],
  Config: Object.entries({
    [ConfigEnum.InitMaxHeroCount]: [100],
    [ConfigEnum.BuyMaxHeroCount]: [5],
    [ConfigEnum.BuyMaxHeroCountCost]: [50, 100],
    [ConfigEnum.MaxHeroCountCeil]: [112],
    [ConfigEnum.HeroQua2StarCeil]: [10, 80, 100],
    [ConfigEnum.HeroStar2LvCeil]: [12, 20, 25, 28],
    [ConfigEnum.heroLvUpMulLimit]: 9,
    [ConfigEnum.HeroResolveYh]: [10, 40, 150],
    [ConfigEnum.HeroRebornStar]: [3],
    [ConfigEnum.HeroRebornCD]: 1,
    [ConfigEnum.HeroAwakeStarQu]: [100, 140],
    [ConfigEnum.HeroAwakeCondition]: [[60, 2]],
  }).map(([id, parm]) => ({ config_id: Number(id), parm })),
};

const say = (id: PSC, sMsg: object): void =>
  GameModel.inst.dispatch(id, Object.assign(Message.success(id), { sMsg }));

type Owned = readonly [id: number, star?: number, lv?: number, islock?: number];
/** Sets the player's heroes; their eids count from 1. */
const own = (...heroes: readonly Owned[]): void =>
  say(PSC.pushHeros, {
    heros: heroes.map(([id, star = 10, lv = 1, islock = 0], at) => ({
      eid: at + 1,
      id,
      lv,
      star,
      islock,
      v: 1,
    })),
  });
const hold = (hexp: number, coin: number, qhs = 0): void => {
  say(PSC.getWallet, { wallet: { hexp, coin, diamond: 0, jjjf: 0 } });
  say(PSC.pushAsset, { data: [{ proId: ASSET.qhs, subId: 0, num: qhs, v: 1, param: 0 }] });
};
const holdSouls = (num: number): void =>
  say(PSC.pushAsset, { data: [{ proId: ASSET.heroSoul, subId: SOUL, num, v: 1, param: 0 }] });

const rules = () => HeroHelper.inst;
const info = (eid: number): AssetInfo => Hero.genDetailWithEid(eid, true);
const brief = ({ proId, subId, num }: AssetInfo) => [proId, subId, num];
let tips: number[];

beforeEach(() => {
  SingletonMgr.destoryAllSingle();
  clock.clear();
  frames.start();
  fillManagers();
  TextLanguage.langs = new Proxy({}, { get: (_, id) => `<${String(id)}>` });
  for (const [name, rows] of Object.entries(TABLES))
    LoadMgr.inst.set(RefDataMgr.RefRoot + Ref[name as keyof typeof Ref], JsonAsset, new JsonAsset(rows));
  PiecemealCfgMgr.inst.init();
  // In these tests, a hero's power only depends on his stars and level.
  vi.spyOn(HeroUtil, 'makeHeroProperty').mockImplementation(({ star, lv }) => [star ?? 0, lv ?? 0]);
  vi.spyOn(HeroUtil, 'calcHeroPowerByPVP').mockImplementation(([star = 0, lv = 0]) => star * 100 + lv);
  tips = [];
  vi.spyOn(Global, 'showTipId').mockImplementation((id) => void tips.push(id));
});
afterEach(() => void vi.restoreAllMocks());

describe('HeroHelper', () => {
  test.each([
    ['all is there', 1, 10, [10, 5, 0], LvUpError.NoError],
    ['experience', 1, 10, [9, 5, 0], LvUpError.Exp],
    ['coins', 1, 10, [10, 4, 0], LvUpError.Coin],
    ['stones of a breakthrough', 10, 10, [10, 5, 6], LvUpError.QHS],
    ['a breakthrough that is paid', 10, 10, [10, 5, 7], LvUpError.NoError],
    ['stars', 25, 20, [99, 99, 99], LvUpError.Star],
    ['a gate that holds for all levels above it', 17, 30, [99, 99, 99], LvUpError.NeedLv],
    ['no further level', 31, 30, [99, 99, 99], LvUpError.Config],
  ])('names what a level-up lacks: %s', (_, lv, star, held, error) => {
    own([LEGEND, star, lv]);
    hold(...(held as [number, number, number]));
    expect(rules().checkLvUp(lv, star)).toBe(error);
  });

  test.each([
    ['as many as asked for', 1, 1000, 5],
    ['up to the limit of steps at once', 6, 1000, 3],
    ['what can be paid', 1, 25, 2],
    ['a breakthrough stands alone', 10, 1000, 0],
  ])('limits how many levels a hero rises at once: %s', (_, lv, hexp, times) => {
    own([LEGEND, 30, lv]);
    hold(hexp, 1000, 1000);
    expect(rules().getMulLvUpTimes(1, 5)).toBe(times);
  });

  test('opens a level gate for eight heroes, without counting one by contract', () => {
    const eight: Owned[] = Array.from({ length: 8 }, () => [RARE, 30, 16]);
    hold(99, 99);
    own(...eight);
    const gates = rules().getAllNeedLvCfgs();
    const states = () => [
      rules().checkLvUp(16, 30),
      rules().getCurNeedLvCfgIdx(gates),
      rules().getNextNeedLvCfgIdx(gates),
    ];
    expect(states()).toEqual([LvUpError.NoError, 0, -1]);
    say(PSC.HeroContractInfo, { aid: 1, ohero: 1, chero: 8 });
    expect(states()).toEqual([LvUpError.NeedLv, -1, 0]);
  });

  test('adds up the costs of levels, and gives back those from level 1 on', () => {
    expect(rules().getLvUpCost(9, 3)).toEqual([
      [ASSET.hexp, 30],
      [ASSET.coin, 15],
      [ASSET.qhs, 7],
    ]);
    expect(rules().getHeroToLvCost(3)).toEqual([
      [ASSET.hexp, 20],
      [ASSET.coin, 10],
    ]);
    expect(rules().getHeroToLvCost(1)).toEqual([]);
  });

  test('finds the next star, the one before, its index and its top level', () => {
    const stars = [10, 30, 40, 45, 50, 60, 140];
    expect(stars.map(rules().getNextHeroStar)).toEqual([20, 40, 45, 50, 60, 70, 150]);
    expect(stars.map(rules().getPreHeroStar)).toEqual([0, 20, 30, 40, 45, 50, 130]);
    expect(stars.map(rules().starConverIndex)).toEqual([0, 2, 3, 4, 5, 6, 14]);
    expect(stars.map((star) => rules().getMaxLv(star))).toEqual([12, 25, 28, 28, 28, 28, 28]);
  });

  test('sells more places for heroes, and the last price stays', () => {
    const state = () => [rules().getMaxHeroCount(), rules().getMaxHeroCost(), rules().checkMaxHeroCeil()];
    const after = (buytimes: number) => {
      say(PSC.heroInfo, { buytimes, rebornTs: 0 });
      return state();
    };
    expect([0, 1, 2, 3].map(after)).toEqual([
      [100, 50, true],
      [105, 100, true],
      [110, 100, true],
      [115, 100, false],
    ]);
  });
});

describe('material for a star', () => {
  const list = async (target: number, pits: (AssetInfo | null)[]) => {
    const rows = await rules().getHeroStarUpList(
      CountryType.All,
      true,
      info(target),
      pits,
      rules().getStarUpCost(info(target)),
    );
    return rows.map(
      ({ info: { proId, eid }, costError, fullPitIdx, selected }: StarUpCandidate) =>
        `${proId === ASSET.hero ? '' : 'soul '}${eid} ${selected ? 'chosen' : costError.key} ${fullPitIdx}`,
    );
  };

  test('is a hero of the same kind, a countryman or a soul, in the first free place that fits', async () => {
    own(
      [LEGEND, 30],
      [LEGEND, 30],
      [OTHER_LEGEND, 30],
      [OTHER_LEGEND, 30, 1, 1],
      [RARE, 20],
      [GOD_LEGEND, 30],
    );
    holdSouls(1);
    expect(await list(1, [null, null])).toEqual([
      '1 chosen -1',
      '2 None 0',
      '3 None 1',
      'soul 0 None 1',
      '4 NoSelf -1',
      '6 NoSelf -1',
      '5 NoStar -1',
    ]);
    expect(await list(1, [info(2), info(3)])).toEqual([
      '1 chosen -1',
      '2 chosen -1',
      '3 chosen -1',
      '4 FullPit -1',
      '6 FullPit -1',
      'soul 0 FullPit -1',
      '5 FullPit -1',
    ]);
  });

  test.each([
    [
      'everything is there',
      [
        [LEGEND, 30],
        [LEGEND, 30],
        [OTHER_LEGEND, 30],
      ],
      0,
      true,
    ],
    [
      'a soul stands in',
      [
        [LEGEND, 30],
        [LEGEND, 30],
      ],
      1,
      true,
    ],
    [
      'nobody serves twice',
      [
        [LEGEND, 30],
        [LEGEND, 30],
      ],
      0,
      false,
    ],
    [
      'a locked hero stays',
      [
        [LEGEND, 30],
        [LEGEND, 30],
        [OTHER_LEGEND, 30, 1, 1],
      ],
      0,
      false,
    ],
    [
      'common heroes never rise',
      [
        [COMMON, 20],
        [COMMON, 20],
        [COMMON, 20],
      ],
      0,
      false,
    ],
  ] as [string, Owned[], number, boolean][])(
    'is checked for being complete: %s',
    (_, heroes, souls, isFull) => {
      own(...heroes);
      holdSouls(souls);
      expect(rules().checkFullStarUpCost(info(1), GameModel.inst.MHero.getAllHeros())).toBe(isFull);
    },
  );

  test('is used only once when several heroes are raised together', async () => {
    own([LEGEND, 30], [LEGEND, 30], [LEGEND, 30], [LEGEND, 30], [LEGEND, 30]);
    holdSouls(9);
    const plan = rules().getAllCanStarUpItems();
    await clock.pass(1000);
    expect((await plan).map(({ info: { eid }, ...item }) => ({ eid, ...item }))).toEqual([
      { eid: 1, costEids: [2, 3], costSouls: [-1, -1], selected: true },
      { eid: 4, costEids: [5, -1], costSouls: [-1, SOUL], selected: true },
    ]);
  });

  test('needs a confirmation when it is another legend', () => {
    own([LEGEND, 30], [LEGEND, 30], [OTHER_LEGEND, 30]);
    const ask = vi.spyOn(Global, 'showDialogView').mockImplementation(() => {});
    const open = vi.spyOn(GameMgr.inst, 'sendMsgToCreater').mockResolvedValue(null);
    rules().onClickStarUp(1, [info(2), null]);
    expect(tips).toEqual([200357]);
    rules().onClickStarUp(1, [info(2), info(3)]);
    expect([ask.mock.calls.length, open.mock.calls.length]).toEqual([1, 0]);
    rules().onClickStarUp(1, [info(2), info(2)]);
    expect(open).toHaveBeenCalledWith(SysDefine.HeroStarUpInfo, {
      eid: 1,
      materials: [2, 2],
      hsoul: [-1, -1],
    });
  });
});

describe('reset, resolving and rebirth', () => {
  test('give back levels and essence, added up over all heroes', () => {
    own([RARE, 20, 3], [COMMON, 10, 2]);
    expect(rules().getResetReward(info(1)).map(brief)).toEqual([
      [ASSET.hexp, 0, 20],
      [ASSET.coin, 0, 10],
    ]);
    expect(
      rules()
        .getResolveReward([info(1), null, info(2)])
        .map(brief),
    ).toEqual([
      [ASSET.hexp, 0, 30],
      [ASSET.coin, 0, 15],
      [ASSET.yh, 0, 50],
    ]);
  });

  test('give back heroes before souls after a rebirth', () => {
    own([LEGEND, 60, 2]);
    expect(rules().getRebornReward(info(1)).map(brief)).toEqual([
      [ASSET.hero, LEGEND, 2],
      [ASSET.heroSoul, SOUL, 8],
      [ASSET.hexp, 0, 10],
      [ASSET.coin, 0, 5],
    ]);
  });

  test('offer the weakest heroes first, locked ones last, and none without a refund', () => {
    own([RARE, 20], [COMMON, 10, 1, 1], [COMMON, 10], [LEGEND, 60], [LEGEND, 30]);
    const seen = (selected: AssetInfo[]) =>
      rules()
        .getResolveHeros(CountryType.All, selected)
        .map(({ info: { eid }, err }) => `${eid} ${err.key}`);
    expect(seen([])).toEqual(['3 None', '1 None', '5 None', '2 Lock']);
    expect(seen(Array(6).fill(info(1)))).toEqual(['3 FullSelect', '1 FullSelect', '5 FullSelect', '2 Lock']);
    expect(
      rules()
        .getRebornHeros(CountryType.All)
        .map(({ info: { eid } }) => eid),
    ).toEqual([4]);
    expect(rules().getRebornHeros(GOD)).toEqual([]);
  });

  test('resolve new heroes of few stars automatically', () => {
    own([COMMON, 10], [LEGEND, 30], [COMMON, 10, 1, 1]);
    const send = vi.spyOn(GameMgr.inst, 'sendMsgToServer').mockResolvedValue(Message.timeout(0));
    rules().autoResolve([2, 3, 99]);
    expect(send).not.toHaveBeenCalled();
    rules().autoResolve([1, 2, 3]);
    expect(send).toHaveBeenCalledWith(PSC.heroResolve, { eids: [1], parm: 1 });
  });

  test('make the next rebirth wait', () => {
    const now = GameModel.inst.MGlobal.getSecondsTime();
    const waits = (rebornTs: number) => {
      say(PSC.heroInfo, { buytimes: 0, rebornTs });
      return rules().isRebornCD();
    };
    expect([0, now, now - 3600, now - 3601].map(waits)).toEqual([false, true, true, false]);
  });
});

describe('the order of heroes by power', () => {
  const powers = () => GameModel.inst.MHeroPower.powerSortHeros.map(({ eid }) => eid);

  test('begins with the strongest; of equal heroes the higher family comes first', () => {
    own([COMMON, 10], [LEGEND, 30], [OTHER_LEGEND, 30], [RARE, 20]);
    expect(powers()).toEqual([3, 2, 4, 1]);
  });

  test.each([
    [PSC.heroLvUp, { hero: { eid: 1, id: 1, lv: 9, star: 10, islock: 0, v: 2 } }, [1]],
    [PSC.EquipWear, { heroEqs: { eid: 2, eqs: [] } }, [2]],
    [PSC.IncrHero, { heros: [{ eid: 2, id: 1, lv: 1, star: 10, islock: 0, v: 2 }] }, [2]],
    [PSC.BeastsLoftInfo, {}, [1, 2]],
    [PSC.CastCourseComplete, {}, [1, 2]],
  ])('after message %d is counted anew only for the heroes it touches', (id, body, touched) => {
    own([COMMON], [COMMON]);
    powers();
    const count = vi.spyOn(GameModel.inst.MHeroPower, 'getProp');
    say(id, body);
    powers();
    expect(count.mock.calls.map(([eid]) => eid)).toEqual(touched);
  });
});

test('a removed hero has default values, and a damaged cache of heroes is not used', () => {
  const { MHero } = GameModel.inst;
  own([RARE, 20, 5], [RARE, 30, 7], [LEGEND, 30, 3]);
  say(PSC.deleteHero, { heros: [2] });
  expect([MHero.getHeroId(2), MHero.getHeroLv(2), MHero.getHeroStar(2), MHero.getIsLock(2)]).toEqual([
    0,
    1,
    10,
    false,
  ]);
  expect(MHero.getEnoughtStarsHeros()).toEqual([]);
  expect(MHero.getEnoughtStarsHeros(20, 40).map(({ eid }) => eid)).toEqual([1]);
  const whole = { eid: 1, id: 1, lv: 1, star: 10, islock: 0, v: 1 };
  const { islock: _, ...damaged } = whole;
  const caches = [{ 1: whole }, { 1: damaged, 2: whole }, {}];
  expect(caches.map((cache) => MHero.checkDB(cache as never))).toEqual([true, false, false]);
});
