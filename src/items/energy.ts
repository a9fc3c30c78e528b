import { ASSET } from '../base/ASSET';
import { ItemSubType } from '../base/ItemDefine';
import { Ref } from '../base/Ref';
import type { Asset } from '../base/tables';
import { RefDataMgr } from '../config/RefDataMgr';
import { Strings } from '../framework/common/Strings';
import { TextLanguage } from '../framework/common/TextLanguage';
import { secondToDOrHMSStr } from '../framework/common/timeTexts';
import { GameModel } from '../models/GameModel';
import { secondsNow } from '../models/serverClock';
import { energyForSale, energyPrice, energyTime } from '../features/beastIsland/rules/islandParms';

/*
 * The energy for fights on the islands, which resource bars and the bag also show. It recovers by itself up to a limit.
 */

const ENERGY = { proId: ASSET.item, subId: ItemSubType.BeastIslandEnergy };

export const isIslandEnergy = ({ proId, subId }: { proId: number; subId: number }): boolean =>
  proId === ENERGY.proId && subId === ENERGY.subId;

export const energyRecovering = (): boolean => Boolean(GameModel.inst.MBeastIsland.enetsp);

/** Seconds until the next point of energy. */
export function getEnergyDiffTime(): number {
  const { MBeastIsland } = GameModel.inst;
  return (MBeastIsland.enetsp ?? 0) + energyTime() - secondsNow();
}

/** The amount of energy that the player may still buy. */
export const getEnergyLimit = (): number => energyForSale() - GameModel.inst.MBeastIsland.enebuy;

/** The price of one point of energy: [currency, price]. */
export const getSingleEnergyCost = (): Asset => energyPrice() ?? [ASSET.diamond, 0];

/** The explanation that opens on a tap. */
export function getEnergyDec(): string {
  const item = RefDataMgr.inst
    .getRefData(Ref.item)
    ?.find(({ item_id, sub_id }) => isIslandEnergy({ proId: item_id, subId: sub_id }));
  const lines = item ? [item.item_name, item.item_des].map((id) => TextLanguage.getText(id)) : ['', ''];
  const wait = `${TextLanguage.getText(Strings.s1000034)}:${secondToDOrHMSStr(getEnergyDiffTime())}`;
  return [...lines, energyRecovering() ? wait : ''].join('\n');
}
