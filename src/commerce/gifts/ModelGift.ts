import { regClassNameSign } from '../../framework/ecs/classSigns';
import { PSC } from '../../base/PSC';
import { Ref } from '../../base/Ref';
import type { LostGiftRow } from '../../base/tables';
import { RefDataMgr } from '../../config/RefDataMgr';
import { BaseModel } from '../../models/BaseModel';
import { ask } from '../../models/ask';

@regClassNameSign('ModelGift')
export class ModelGift extends BaseModel {
  /** Opens the gift that has come up, once. */
  openGift(): void {}

  /** Opens the one that everybody is shown, once; true when there is one. */
  forceOpenGiftSys(): boolean {
    return false;
  }

  /** The same, when the player comes into the town. */
  async checkOpenForceGift(): Promise<boolean> {
    return false;
  }

  /** Seconds until the next gift of a kind, or that gift, ends. */
  getMinTime(_giftType: number, _gid: number): number {
    return 0;
  }

  getRed(_gift: { giftType: number; gid: number }): boolean {
    return false;
  }

  /** Of several kinds. */
  getGiftRed(_gifts: readonly unknown[]): boolean {
    return false;
  }

  getPushGiftTypeData(): readonly unknown[] {
    return [];
  }

  sendInfo() {
    return ask(PSC.pGiftInfo);
  }

  sendLostGiftInfo() {
    return ask(PSC.lostGiftInfo);
  }

  /** Offers what has come up since the last time. */
  openGiftSys(): void {}

  isOpenGift(_sysId: number): boolean {
    return false;
  }

  /** The gifts that a system offers now. */
  getGiftEnterData(_sysId: number): { giftType: number; gid: number }[] {
    return [];
  }

  /** Those with a weapon in them. */
  getWeaponGift(_sysId: number): { giftType: number; gid: number }[] {
    return [];
  }

  /** The gift for those who have lost, 0 for none. */
  getLostGift(): number {
    return 0;
  }

  getLostGiftRefData(id: number): LostGiftRow | undefined {
    return RefDataMgr.inst.getRefDic(Ref.LostGift)?.get(id);
  }
}
