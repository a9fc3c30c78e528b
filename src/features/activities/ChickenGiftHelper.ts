import { ATYPE } from '../../base/ATYPE';
import { Ref } from '../../base/Ref';
import type { ChickenGiftRow } from '../../base/tables';
import { RefDataMgr } from '../../config/RefDataMgr';
import { GameModel } from '../../models/GameModel';

/** The activity in which recruitment also brings gifts. */
export const ChickenGiftHelper = {
  getParamCfg: (act: number): ChickenGiftRow | undefined =>
    RefDataMgr.inst.getRefDic(Ref.ChickenGift)?.get(act),

  getParamCfgByAid: (aid: number): ChickenGiftRow | undefined =>
    ChickenGiftHelper.getParamCfg(GameModel.inst.MAct.getActIdByAid(aid)),

  /** Whether an item from recruitment stands for such gifts. */
  isRewardType: ({ proId, subId }: { proId: number; subId: number }): boolean =>
    GameModel.inst.MAct.getActByAtype(ATYPE.ChickenGift).some(({ act }) => {
      const [kind, id] = ChickenGiftHelper.getParamCfg(act)?.item ?? [];
      return kind === proId && id === subId;
    }),
};
