import { ASSET } from '../../../base/ASSET';
import { GloryGrade, RechargeType } from '../../../base/Define';
import type { Asset, GloryParamRow, HolidayOrderSumRow } from '../../../base/tables';
import { format } from '../../../framework/common/format';
import { Strings } from '../../../framework/common/Strings';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { genAssetInfo } from '../../../items/AssetHelper';
import type { AssetInfo } from '../../../framework/hub/AssetInfo';
import { GameModel } from '../../../models/GameModel';
import { HankbookType, type StandingBook } from './HankbookDefine';

/** Rows of the login book's parameters. */
const LOGIN = {
  chargeId: 1,
  points: 3,
  worth: 4,
  show: 5,
  product: 9,
  head: 11,
  words: 12,
  top: 14,
  foot: 15,
  light: 16,
  dark: 17,
  heading: 18,
};

const { honourHand } = PathDefine.uiHead;
const picture = (name: string): string => format(PathDefine.bookImage, name);

interface Standing {
  /** The sub id of its points. */
  points: number;
  name: number;
  tips: number;
  words: string;
}
const STANDING: Readonly<Record<StandingBook, Standing>> = {
  [HankbookType.honour]: {
    points: 3,
    name: Strings.s30041,
    tips: Strings.s3040017,
    words: 'nzhh_word_02',
  },
  [HankbookType.diligent]: {
    points: 2,
    name: Strings.s30042,
    tips: Strings.s3040016,
    words: 'nzhh_word_01',
  },
  [HankbookType.Xiao]: {
    points: 4,
    name: Strings.s30083,
    tips: Strings.s3040020,
    words: 'nzhh_word_01',
  },
  [HankbookType.maze]: {
    points: 5,
    name: Strings.s30096,
    tips: Strings.s30097,
    words: 'nzhh_word_01',
  },
};

const loginParam = (id: number): unknown => GameModel.inst.MYearGoods.getLoginBookParam().get(id)?.Param;
const isStanding = (kind: HankbookType): kind is StandingBook => kind in STANDING;

interface Sources<T> {
  standing: (book: Standing, row: GloryParamRow | undefined) => T;
  /** Of the activity's row. */
  order: (row: HolidayOrderSumRow) => T;
  login: () => T;
}

/** What a kind of books says; nothing for an activity that has ended. */
function of<T, N>(kind: HankbookType, aid: number, none: N, { standing, order, login }: Sources<T>): T | N {
  const { MYearGoods, MHonour } = GameModel.inst;
  if (kind === HankbookType.loginBook) return login();
  if (isStanding(kind)) return standing(STANDING[kind], MHonour.getPayRawData().get(kind));
  const row = MYearGoods.getRawUrlData(aid);
  return row ? order(row) : none;
}

/** What a page shows. */
interface PageFlags {
  showAddScore: boolean;
  showBg: boolean;
  showTab: boolean;
  showGo: boolean;
}

/** Of `getParam`: nothing leads to its points. */
const NO_WAY = 2;
const MATCH_THREE = 1;

/** In what the books differ, by their kind and, for those of holidays, by their activity. */
export const HonourHelpData = {
  /** The item that its points are. */
  getAssetInfoByType(kind: HankbookType, aid = -1): AssetInfo | undefined {
    const [type, subId] = of(kind, aid, [undefined, 0], {
      standing: ({ points }) => [ASSET.point, points],
      order: ({ integral }) => integral,
      login: () => loginParam(LOGIN.points) as [number, number],
    });
    return type === undefined ? undefined : genAssetInfo(type, subId!, 0);
  },

  getPayId: (kind: HankbookType, aid = -1): number =>
    of(kind, aid, 0, {
      standing: (_book, row) => row?.chargeId ?? 0,
      order: ({ chargeID }) => chargeID,
      login: () => Number(loginParam(LOGIN.chargeId)),
    }),

  /** The id of a text. */
  getRroductName: (kind: HankbookType, aid = -1): number =>
    of(kind, aid, 0, {
      standing: ({ name }, row) => (row ? name : 0),
      order: ({ PayName }) => PayName,
      login: () => Number(loginParam(LOGIN.product)),
    }),

  /** The paid rewards were bought. */
  getOpenHight(kind: HankbookType, aid = -1): boolean {
    const { MYearGoods, MHonour } = GameModel.inst;
    if (kind === HankbookType.YearGoods) return MYearGoods.getEnableHight(aid);
    if (kind === HankbookType.loginBook) return MYearGoods.getLoginBookData()?.grade === GloryGrade.Senior;
    return MHonour.getEnableHightHankbook(kind);
  },

  getPoint(kind: HankbookType, aid = -1): number {
    const { MYearGoods, MHonour } = GameModel.inst;
    if (kind === HankbookType.YearGoods) return MYearGoods.getPoint(aid);
    if (kind === HankbookType.loginBook) return MYearGoods.getLoginBookData()?.point ?? 0;
    return MHonour.getHankbookPoint(kind);
  },

  getJfData: (kind: HankbookType, aid = -1): number => HonourHelpData.getPoint(kind, aid),

  payTitleUrl: (kind: HankbookType, aid = -1): string =>
    of(kind, aid, '', {
      standing: ({ words }) => picture(words),
      order: ({ text }) => picture(text),
      login: () => picture(String(loginParam(LOGIN.words))),
    }),

  /** The look of the offer. */
  getViewState: (kind: HankbookType): number => (kind === HankbookType.Xiao ? MATCH_THREE : 0),

  getChargeType(kind: HankbookType): RechargeType {
    if (kind === HankbookType.YearGoods) return RechargeType.YearGoods;
    return kind === HankbookType.loginBook ? RechargeType.LoginBook : RechargeType.Glory;
  },

  /** In seconds, 0 for none. */
  getEndTime(kind: HankbookType, aid = -1): number {
    const { MYearGoods, MHonour } = GameModel.inst;
    if (kind === HankbookType.YearGoods) return MYearGoods.getTimeEnd(aid);
    if (kind === HankbookType.loginBook) return MYearGoods.getLoginBookData()?.refresh ?? 0;
    return MHonour.getTimeEnd(kind);
  },

  getHonourEndTime: (kind: HankbookType, aid = -1): number => HonourHelpData.getEndTime(kind, aid),

  getBgImage: (kind: HankbookType, aid = -1): string =>
    of(kind, aid, '', {
      standing: () =>
        (kind === HankbookType.Xiao ? honourHand.titleHead2_jpg : honourHand.titleHead_jpg).spriteFrame,
      order: ({ banner }) => picture(banner),
      login: () => picture(String(loginParam(LOGIN.head))),
    }),

  getListTopUrl: (kind: HankbookType, aid = -1): string =>
    of(kind, aid, '', {
      standing: () => honourHand.titleBg_png.spriteFrame,
      order: ({ borderTop }) => picture(borderTop),
      login: () => picture(String(loginParam(LOGIN.top))),
    }),

  getListBotUrl: (kind: HankbookType, aid = -1): string =>
    of(kind, aid, '', {
      standing: () => honourHand.img3.fldt_dd_01_png.spriteFrame,
      order: ({ borderBot }) => picture(borderBot),
      login: () => picture(String(loginParam(LOGIN.foot))),
    }),

  /** The ground of a row. */
  getRowUrl: (kind: HankbookType, isLight: boolean, aid = -1): string =>
    of(kind, aid, '', {
      standing: () => {
        const { fldt_rysc_bg1_png: dark, fldt_rysc_bg2_png: light } = honourHand.img3;
        return (isLight ? light : dark).spriteFrame;
      },
      order: ({ bright, dark }) => picture(isLight ? bright : dark),
      login: () => picture(String(loginParam(isLight ? LOGIN.light : LOGIN.dark))),
    }),

  /** The id of the text that says where its points come from. */
  getTipsByType: (kind: HankbookType, aid = -1): number =>
    of(kind, aid, 0, {
      standing: ({ tips }) => tips,
      order: ({ dectext }) => dectext,
      login: () => Strings.s3192114,
    }),

  /** What the paid rewards come to: the things, and their worth in diamonds. */
  getShow: (kind: HankbookType, aid = -1): { show: readonly Asset[]; worth: number } =>
    of(
      kind,
      aid,
      { show: [], worth: 0 },
      {
        standing: (_book, row) => ({ show: row?.show ?? [], worth: row?.allReward ?? 0 }),
        order: ({ show, allReward }) => ({ show, worth: allReward }),
        login: () => ({ show: loginParam(LOGIN.show) as Asset[], worth: Number(loginParam(LOGIN.worth)) }),
      },
    ),

  /** [points, diamonds] of a bundle; the login book sells none. */
  getCost: (kind: HankbookType, aid = -1): readonly [number, number] | undefined =>
    of(kind, aid, undefined, {
      standing: (_book, row) => row?.integralCost,
      order: ({ integralCost }) => integralCost,
      login: () => undefined,
    }),

  getHonourShowData(kind: HankbookType, aid = -1): PageFlags {
    const isLogin = kind === HankbookType.loginBook;
    const isActivity = isLogin || kind === HankbookType.YearGoods;
    const hasWay = GameModel.inst.MYearGoods.getRawUrlData(aid)?.getParam[0] !== NO_WAY;
    return {
      showAddScore: !isLogin,
      showBg: isActivity,
      showTab: !isActivity,
      showGo: !isLogin && hasWay,
    };
  },

  /** The id of the text over the paid rewards of the login book. */
  getLoginHeading: (): number => Number(loginParam(LOGIN.heading)),
};
