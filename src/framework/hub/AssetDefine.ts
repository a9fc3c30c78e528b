export { BoxUserType, ItemSubType } from '../../base/ItemDefine';

/** Where an effect of an item plays. */
export enum ItemAniLayer {
  BehindIcon = 0,
  Forward = 1,
}

const PRECIOUS = 'assets/abdesigns/tx/sanxiaoEffectAnim/anim_effect_ym/UI_DJK/UI_DJK_3/animUI_DJK_3';

/** The clips of the items' effects; {0} is a colour. */
export const ItemAniPath = {
  PreciousTx: PRECIOUS,
  ItemTx: PRECIOUS,
  ryb_jiangli: 'assets/abdesigns/animcell/ryb_jiangli/ryb_jiangli',
  qualityKuang: 'assets/abdesigns/animcell/UI_DJK/UI_DJK_{0}/UI_DJK_{0}',
  weaponTx1: 'assets/abdesigns/animcell/shenqi_tx_1/shenqi_tx_1',
  weaponTx2: 'assets/abdesigns/animcell/shenqi_tx_2/shenqi_tx_2',
} as const;
export type ItemAni = keyof typeof ItemAniPath;
