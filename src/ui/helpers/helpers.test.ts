import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { HOUR_S } from '../../base/durations';
import '../../enter/allModels';
import { Button, JsonAsset, SceneNode, Sprite } from '../../engine';
import { LOG } from '../../base/LOG';
import { Switch } from '../../launcher/Switch';
import { PiecemealCfgMgr } from '../../config/PiecemealCfgMgr';
import { RefDataMgr } from '../../config/RefDataMgr';
import { ASSET } from '../../base/ASSET';
import { ATYPE } from '../../base/ATYPE';
import { PKey } from '../../base/PKey';
import { PSC } from '../../base/PSC';
import { Ref } from '../../base/Ref';
import { SysDefine } from '../../base/SysDefine';
import { RoleHead } from '../../items/builders';
import { GameModel } from '../../models/GameModel';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { SingletonMgr } from '../../framework/ecs/SingletonMgr';
import { GameMgr } from '../../framework/hub/GameMgr';
import { LoadMgr } from '../../framework/loader/LoadMgr';
import { managers } from '../../framework/managers';
import { CLICK } from './CLICK';
import { HeadHelper } from './HeadHelper';
import { HelperManager } from './HelperManager';
import { LoadingHelper, loadingType } from './LoadingHelper';

const { Arena, Attribute, Expend, Finger, Rank, Recruit, Skeleton, SysIcon, Time, UIPropDes, XiaoXiao } =
  HelperManager;

/** Sets the rows of tables as if they had been loaded. */
function fill(tables: Partial<Record<keyof typeof Ref, unknown[]>>): void {
  for (const [name, rows] of Object.entries(tables))
    LoadMgr.inst.set(RefDataMgr.RefRoot + Ref[name as keyof typeof Ref], JsonAsset, new JsonAsset(rows));
  PiecemealCfgMgr.inst.init();
}

beforeEach(() => {
  SingletonMgr.destoryAllSingle();
  managers.Switch = Switch;
  // Makes each text its own id in angle brackets.
  TextLanguage.langs = new Proxy({}, { get: (_, id) => `<${String(id)}>` });
});
afterEach(() => void vi.restoreAllMocks());

test.each([
  [PKey.hp, -1, '<10001>'],
  [PKey.maxHp, SysDefine.S29, '<10001>'],
  [PKey.weaponDamage, SysDefine.S29, '<30029><10033>'],
  [PKey.weaponDamage, SysDefine.S6, '<10033>'],
  [PKey.weaponDamage, -1, '<10033>'],
  [PKey.effectDel, SysDefine.S28, '<10029>'],
  [PKey.speed, SysDefine.S70, '<10041>'],
  [102, SysDefine.S70, '<200022>'],
])('property %d of system %d is called %s', (key, sysId, name) => {
  expect(Attribute.getAttrDesc(key, sysId)).toBe(name);
});

test('attribute values are written as numbers or percentages', () => {
  const write = (key: PKey, value: number) => [
    Attribute.getAttrDescNum(key, value),
    UIPropDes.getPropValueStr(key, value),
  ];
  expect(write(PKey.addDamage, 1250)).toEqual(['12.5%', '12.50%']);
  expect(write(PKey.burn, 1250)).toEqual(['1250', '12.50%']);
  expect(write(PKey.damage, 1250)).toEqual(['1250', '1250']);
  expect(UIPropDes.getPropValueStr(PKey.combo, undefined)).toBe('0.00%');
});

test('Rank names the background and the medal of each rank', () => {
  const image = (url?: string) => url?.split('/').at(-2);
  expect([1, 2, 3, 4, 5].map((rank) => image(Rank.getRankBgUrl(rank)))).toEqual(
    [3, 4, 5, 2, 2].map((number) => `cm_di_ph${number}`),
  );
  expect(image(Rank.getRankBgUrl(1, true))).toBe('cm_di_ph1');
  expect([0, 1, 4, 5].map((rank) => image(Rank.getRankUrl(rank)))).toEqual([
    undefined,
    'cm_icon_ph1',
    'cm_icon_ph4',
    undefined,
  ]);
});

test("days and arena seasons end by the server's time, wherever the device is", () => {
  const { MGlobal, MArena } = GameModel.inst;
  vi.spyOn(MGlobal, 'utcOffset', 'get').mockReturnValue(8 * HOUR_S);
  const now = vi.spyOn(MGlobal, 'getServerTime');
  const at = (text: string) => Date.parse(`${text}+08:00`);
  for (const time of ['00:00', '07:59', '23:59']) {
    now.mockReturnValue(at(`2024-03-05T${time}:00`));
    expect(Time.getServerZeroTime()).toBe(at('2024-03-05T00:00:00'));
    expect(Time.getServer22Time()).toBe(at('2024-03-05T22:00:00'));
  }
  // Monday
  MArena.season = at('2024-03-04T00:00:00') / 1000;
  expect(Arena.getSettleTime()).toBe(at('2024-03-17T22:00:00'));
});

describe('the arena', () => {
  const parms = {
    3: 10,
    4: 0.1,
    5: [
      [1, 5],
      [1, 99],
    ],
    15: [2],
    16: 5,
    19: [40],
  };
  beforeEach(() =>
    fill({ ArenaConfig: Object.entries(parms).map(([id, parm]) => ({ Id: Number(id), parm })) }),
  );

  test.each<[[own: number, index: number, rival: number, key: number], number]>([
    [[100, 0, 155, 1], 20],
    [[100, 0, 155, 2], 15],
    [[500, 0, 100, 1], 2],
    [[500, 1, 100, 1], 1],
    [[0, 0, 1000, 1], 40],
    [[0, 1, 1000, 1], 115],
  ])('gives for a victory with %j a score of %d', (args, score) => {
    expect(Arena.getWinScore(...args)).toBe(score);
  });

  test('opens the line-up against a rival', async () => {
    const { MPInfo, MArena } = GameModel.inst;
    const rival = { playerId: 7, name: 'Ann', arenaPower: 900 };
    vi.spyOn(MPInfo, 'loadPlayerIntros').mockResolvedValue(new Map([[7, rival]]) as never);
    const heros = [3, 4].map((eid) => ({ eid, id: eid * 10, lv: 1, star: 20 }));
    const team = vi.spyOn(MArena, 'sendGetRivalTeam');
    const challenge = vi.spyOn(MArena, 'sendArenaChallenge').mockResolvedValue({} as never);
    const open = vi.spyOn(GameMgr.inst, 'sendMsgToCreater').mockResolvedValue(null);

    team.mockResolvedValue({ code: 4040002 } as never);
    await Arena.challengePlayer(7, 2);
    expect(open).not.toHaveBeenCalled();

    team.mockResolvedValue({ code: 0, sMsg: { team: [4, 9, 3], heros } } as never);
    await Arena.challengePlayer(7, 2);
    const [sysId, param] = open.mock.calls[0] as [number, Record<string, any>];
    expect(sysId).toBe(SysDefine.EmbattleMain);
    expect(param).toMatchObject({ sysId: 25, ttype: 1, title: 'Ann', defName: 'Ann', defPower: 900 });
    expect(param.defTeam.map(({ subId }: { subId: number }) => subId)).toEqual([40, 30]);
    expect([param.onClickStart(true), challenge.mock.calls]).toEqual([true, [[7, 2, true]]]);
  });
});

test("getSelfRank asks the server for the player's own place in a ranking", async () => {
  const send = vi.spyOn(GameMgr.inst, 'sendMsgToServer');
  send.mockResolvedValueOnce({ code: 0, sMsg: { player: { rank: 3 } } } as never);
  expect(await Rank.getSelfRank(5)).toEqual({ rank: 3 });
  expect(send).toHaveBeenCalledWith(PSC.RankPly, { rankTid: 5 });
  send.mockResolvedValueOnce({ code: 1, sMsg: null } as never);
  expect(await Rank.getSelfRank(5)).toBeUndefined();
});

test("isEnoughArray checks costs, and onBlessTip says why a blessing can't be used", () => {
  fill({ CountryRecruit: [{ id: 1, cost: [21, 10], ten_cost: [1, 5, 9], max_time: 3 }] });
  const { MMBag, MRecruit } = GameModel.inst;
  vi.spyOn(MMBag, 'getNumByAssetKey').mockImplementation((key) => ({ 21: 10, '1#5': 8 })[key] ?? 0);
  expect([
    Expend.isEnoughArray([]),
    Expend.isEnoughArray([
      [21, 10],
      [1, 5, 8],
    ]),
  ]).toEqual([true, true]);
  expect(
    Expend.isEnoughArray([
      [21, 10],
      [1, 6, 1],
    ]),
  ).toBe(false);

  const used = vi.spyOn(MRecruit, 'getBlessUseTime').mockReturnValue(2);
  const { Bless } = Recruit;
  expect([Bless.onBlessTip(1, true), Bless.onBlessTip(1, false), Bless.onBlessTip(2, true)]).toEqual([
    undefined,
    3080038,
    3080038,
  ]);
  used.mockReturnValue(4);
  expect(Bless.onBlessTip(1, true)).toBe(3080039);
});

test('the reward of idle coins follows the last pass that the level allows', () => {
  const pass = (Role_level_limit: number, coins: number) => ({
    Role_level_limit,
    hang_reward: [[22, coins]],
  });
  fill({ MLineMission: [pass(5, 1), pass(9, 2), pass(5, 3), pass(12, 4)] });
  expect([4, 5, 8, 9, 99].map((level) => Finger.getMlineCoinReward(level, HOUR_S))).toEqual(
    [0, 3, 3, 2, 4].map((coins) => coins * 360),
  );
});

test('helpers find the pictures of heroes, systems and activities', () => {
  const warn = vi.spyOn(LOG, 'W').mockImplementation(() => {});
  fill({
    HERO_SKELETON: [{ picId: 1, sxSkeletonName: '1001', unitScaleUi: 80 }, { picId: 2 }],
    SystemOpen: [{ system: 6, icon: 'task' }, { system: 7 }],
    ActClient: [{ type: ATYPE.Feather, icon: 'feather', name: 5 }],
  });
  expect(XiaoXiao.getHeroUrl(1)).toBe('assets/abdesigns/ui/static_sx/1001/spriteFrame');
  expect([1, 2, 3].map(Skeleton.getHeroUIUnitScale)).toEqual([80, 100, 100]);
  expect([6, 7].map(SysIcon.getUrl)).toEqual([
    'assets/abdesigns/ui/icon/sys_icon/task/spriteFrame',
    undefined,
  ]);
  expect(warn).not.toHaveBeenCalled();
  expect([SysIcon.getUrl(8), warn.mock.calls]).toEqual([undefined, [['无此系统id:8']]]);
  expect([SysIcon.getMainUrl(9), SysIcon.getMainUrl(8)]).toEqual([
    'assets/abdesigns/ui/maincity/img/zjm_btn_mail/spriteFrame',
    undefined,
  ]);

  const activity = { atype: ATYPE.Feather, aid: 70 };
  const look = () => [SysIcon.getActUrl(activity)?.split('/').at(-2), SysIcon.getActName(activity)];
  expect(look()).toEqual(['feather', '<5>']);
  vi.spyOn(GameModel.inst.MActFeather, 'getCfg').mockReturnValue({ actIcon: 'own', actname: 6 } as never);
  expect(look()).toEqual(['own', '<6>']);
});

describe('heads and frames', () => {
  const frameOf = (name: string) => `assets/abdesigns/ui/icon/role_frame/${name}/spriteFrame`;
  const headOf = (name: string) => `assets/abdesigns/ui/icon/role_head/${name}/spriteFrame`;
  beforeEach(() =>
    fill({
      RoleHead: [
        { headId: 3, rank: 9, picId: 'head_1053', getDesc: [1, 4, 1] },
        { headId: 4, rank: 2, picId: '', getDesc: [2, 8, 1, 60] },
        { headId: 10999, rank: 5, picId: 'plain' },
      ],
      RoleFrame: [{ frameId: 1, rank: 1, picId: 'wood' }],
      Hero: [{ familyId: 8, familyImage: 'calm', familyImage1: 'awake' }],
      Config: [{ config_id: 15, parm: [60] }],
    }),
  );

  test('fall back on the default ones, and the head of a hero shows him', () => {
    const { inst } = HeadHelper;
    expect([3, 5].map((id) => inst.getHeadIconUrl(id))).toEqual([headOf('head_1053'), headOf('plain')]);
    const ofHero = 'assets/abdesigns/ui/icon/hero_head/awake/spriteFrame';
    expect([inst.getHeadIconUrl(4), RoleHead.gen(ASSET.roleHead, 4, 1).iconUrl]).toEqual([ofHero, ofHero]);
    expect(inst.getFrameIconUrl(99)).toBe(frameOf('wood'));
    expect([inst.getHeadAniUrl(3).split('/').at(-1), inst.getHeadAniUrl(5)]).toEqual(['head_1053', '']);
  });

  test("are sorted with the player's own ones first, then by rank", () => {
    vi.spyOn(GameModel.inst.MHead, 'isHas').mockImplementation((id) => (id === 3 ? 0 : -1));
    expect(HeadHelper.inst.getAllHeadIds()).toEqual([3, 4, 10999]);
  });

  test('are shown on a node, or left unchanged for -1', () => {
    const node = new SceneNode('head');
    for (const name of ['img_icon', 'img_border']) {
      const child = new SceneNode(name);
      child.addComponent(Sprite);
      node.addChild(child);
    }
    const shown: [string, string][] = [];
    Sprite.prototype.url = async function (_, path) {
      shown.push([this.node.name, path!]);
    };
    HeadHelper.inst.showHead({}, null, 3, 1);
    HeadHelper.inst.showHead({}, node, 0, -1);
    HeadHelper.inst.showHead({}, node, -1, 0);
    expect(shown).toEqual([
      ['img_icon', headOf('plain')],
      ['img_border', frameOf('wood')],
    ]);
  });
});

test("tips of a loading screen don't repeat at once, and each has its own picture", () => {
  expect(LoadingHelper.getLoadingText(loadingType.pvp)).toBe('');
  fill({ LoadingJson: [81001, 80001, 81002, 81003].map((title) => ({ title })) });
  for (let round = 0; round < 20; round++) {
    const tips = [1, 2].map(() => {
      const picture = LoadingHelper.getIndexByType(loadingType.pve);
      const tip = LoadingHelper.getLoadingText(loadingType.pve);
      expect(tip).toBe(`<${81000 + picture}>`);
      return tip;
    });
    expect(new Set(tips).size).toBe(2);
  }
  expect([1, 2].map(() => LoadingHelper.getLoadingText(loadingType.pvp))).toEqual(['<80001>', '<80001>']);
});

test('CLICK calls back on its target', () => {
  const node = new SceneNode('button');
  const button = node.addComponent(Button);
  const target = { clicks: 0 };
  CLICK(
    button,
    function () {
      this.clicks++;
    },
    target,
  );
  button.click();
  expect(target.clicks).toBe(1);
});
