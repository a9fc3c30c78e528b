import { ActionName } from '../../battle/engine/defs/DuelEnums';
import type { SkeletonComponent } from '../../ui/skeleton/SkeletonComponent';

const [FIRST, SECOND] = [0, 1];

/** Plays the pet's happy animation once, then lets it stand. */
export function playPetAni(pet: SkeletonComponent): void {
  pet.clearTracks();
  pet.setCompleteListener(() => pet.addAnimation(SECOND, ActionName.stand, false));
  pet.addAnimation(FIRST, ActionName.happy, false);
}
