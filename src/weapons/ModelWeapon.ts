import type { Rec } from '../net/schema/fields';
import { regClassNameSign } from '../framework/ecs/classSigns';
import { IncreSync } from '../base/IncreSync';
import { PSC } from '../base/PSC';
import { LaterSyncModel, syncs } from '../models/sync/LaterSyncModel';

@regClassNameSign('ModelWeapon')
@syncs(IncreSync.Weapon, PSC.IncrWeapon, 'weapons', (weapon) => weapon.wpId)
export class ModelWeapon extends LaterSyncModel<Rec<'WeaponRecord'>> {
  /** Tells of one that was lent, once its time is over. */
  CheckWeaponTimeout(): void {}

  /** The weapon that a hero wears; 0 or less for none. */
  getWeaponOpen(_eid: number): number {
    return 0;
  }

  /** Whether he could wear a better one, raise the one he wears, or make it stronger. */
  isRed(_eid: number): boolean {
    return false;
  }

  isRedUpByHeroId(_eid: number, _forStock: boolean): boolean {
    return false;
  }

  isRedLevelUpRed(_eid: number): boolean {
    return false;
  }

  /** The weapon's id, 0 without one; below 0 for a hero who cannot wear any. */
  isWeaponOpenByLook(_family: number, _star: number, weapon?: { id: number } | null): number {
    return weapon?.id ?? -1;
  }

  getWeaponProtery(wpId: number): Rec<'WeaponRecord'> | undefined {
    return this.records[wpId];
  }

  /** How many of a kind the player owns. */
  has(id: number): number {
    return Object.values(this.records).filter((weapon) => weapon.id === id).length;
  }

  getWeaponsArr(_withWorn: boolean): { wpId: number; sort: number }[] {
    return Object.values(this.records).map(({ wpId }) => ({ wpId, sort: 0 }));
  }

  getBaseAttrs(_id: number, _quality: number, _lv: unknown, _all: boolean): { id: number; value: number }[] {
    return [];
  }

  /** What a hero wears. */
  getWeaponProteryByHEid(eid: number): Rec<'WeaponRecord'> | undefined {
    return Object.values(this.records).find((weapon) => weapon.eid === eid);
  }
}
