import { Prefab } from '../../engine';
import { hasPrefab } from '../../framework/loader/assetPaths';
import { LOAD_TO_USER } from '../../framework/loader/LoadUser';
import { effectsIn } from '../battleResources';
import type { DuelView } from '../DuelView';
import type { SkillEffectRow } from '../engine/defs/rows';

/** Loads the effects of a skill, so that its first cast can show them. */
export async function loadEffects(screen: DuelView, effect: SkillEffectRow): Promise<void> {
  for (const path of effectsIn(effect)) if (hasPrefab(path)) await LOAD_TO_USER(screen, path, Prefab);
}
