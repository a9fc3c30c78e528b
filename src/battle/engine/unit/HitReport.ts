import type { PetData } from '../control/types';
import type { DuelHeroData } from './DuelHeroData';

/** What a cast tells the engine when its hit lands. */
export interface HitReport {
  heroObj: DuelHeroData;
  /** The unit that the cast was aimed at. */
  targetObj: DuelHeroData;
  skillId: number;
  /** The number given to `setSkillHurtNum`. */
  skillHurtNum: number;
  /** Projectiles of the whole cast; 0 for a hit without projectiles. */
  trajectoryAllNum: number;
  /** Projectiles that have arrived, this one included; 0 for a hit without projectiles. */
  trajectoryNum: number;
  /** How often the hit repeats in PvP. */
  multipleInjuries: number;
  petData: PetData | null;
}
