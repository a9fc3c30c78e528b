import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { secondToDOrHMSStr } from '../../framework/helpers/timeTexts';
import { RefDataMgr } from '../../config/RefDataMgr';
import { ASSET } from '../../base/ASSET';
import { Ref } from '../../base/Ref';
import { GameModel } from '../../models/GameModel';

/*
 * The little that resource bars need of the beast island, which is still to come and will be imported in its place.
 */

/** Sub id of the item. */
const ENERGY = 25;

export const isIslandEnergy = ({ proId, subId }: { proId: number; subId: number }): boolean =>
  proId === ASSET.item && subId === ENERGY;

const PARAMETER = { maxEnergy: 2, secondsOfPoint: 3 };
const parameter = (id: number): number =>
  Number(RefDataMgr.inst.getRefDic(Ref.BeastIslandParm)?.get(id)?.parm ?? 0);

/** Energy grows by itself up to a limit. */
export const BeastIslandHelper = {
  /** A floor. */
  getLvCfg: (id: number) => RefDataMgr.inst.getRefDic(Ref.BeastIslandMission)?.get(id),

  getMaxEnergy: (): number => parameter(PARAMETER.maxEnergy),

  /** How much may still be bought. */
  getEnergyLimit: (): number => 0,

  /** [currency, price]. */
  getSingleEnergyCost: (): [number, number] => [ASSET.diamond, 0],

  energyRecovering: (): boolean => GameModel.inst.MBeastIsland.enetsp !== 0,

  /** Seconds until the next point. */
  getEnergyDiffTime(): number {
    const { MBeastIsland, MGlobal } = GameModel.inst;
    return MBeastIsland.enetsp + parameter(PARAMETER.secondsOfPoint) - MGlobal.getSecondsTime();
  },

  getEnergyDec(): string {
    const item = RefDataMgr.inst
      .getRefData(Ref.item)
      ?.find(({ item_id, sub_id }) => item_id === ASSET.item && sub_id === ENERGY);
    const lines = item ? [item.item_name, item.item_des].map((id) => TextLanguage.getText(id)) : ['', ''];
    const wait = `${TextLanguage.getText(Strings.s1000034)}:${secondToDOrHMSStr(this.getEnergyDiffTime())}`;
    return [...lines, this.energyRecovering() ? wait : ''].join('\n');
  },
};
