import { regClassNameSign } from '../framework/ecs/classSigns';
import { IncreSync } from '../base/IncreSync';
import { PSC } from '../base/PSC';
import { LaterSyncModel, syncs } from '../models/sync/LaterSyncModel';

@regClassNameSign('ModelWeapon')
@syncs(IncreSync.Weapon, PSC.IncrWeapon, 'weapons', (weapon) => weapon.wpId)
export class ModelWeapon extends LaterSyncModel {
  /** The weapon that a hero wears; 0 or less for none. */
  getWeaponOpen(_eid: number): number {
    return 0;
  }
}
