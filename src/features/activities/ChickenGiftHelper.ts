import { ATYPE } from '../../base/ATYPE';
import { Ref } from '../../base/Ref';
import type { ChickenGiftRow } from '../../base/tables';
import { RefDataMgr } from '../../config/RefDataMgr';
import { GameModel } from '../../models/GameModel';

/** Draws that bring gifts besides. */
export const ChickenGiftHelper = {
  getParamCfg: (act: number): ChickenGiftRow | undefined =>
    RefDataMgr.inst.getRefDic(Ref.ChickenGift)?.get(act),

  getParamCfgByAid: (aid: number): ChickenGiftRow | undefined =>
    ChickenGiftHelper.getParamCfg(GameModel.inst.MAct.getActIdByAid(aid)),

  /** Whether a thing that was drawn tells of gifts. */
  isRewardType: ({ proId, subId }: { proId: number; subId: number }): boolean =>
    GameModel.inst.MAct.getActByAtype(ATYPE.ChickenGift).some(({ act }) => {
      const [kind, id] = ChickenGiftHelper.getParamCfg(act)?.item ?? [];
      return kind === proId && id === subId;
    }),
};
