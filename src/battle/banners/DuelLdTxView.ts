import { isValid, Prefab, type SceneNode } from '../../engine';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { LoadMgr } from '../../framework/loader/LoadMgr';
import { effectPath } from '../battleResources';
import type { Point } from '../engine/defs/rows';
import { DuelBaseNode } from '../figures/DuelBaseNode';
import { DuelNodePool } from '../figures/DuelNodePool';

/** The best comes down as the one before, in a light of its own. */
const CLIPS: Readonly<Record<string, string>> = { luodi_5: 'luodi_4' };

/** The flash in which a hero lands on the field, by his quality. */
@regClassNameSign('DuelLdTxView')
export class DuelLdTxView extends DuelBaseNode {
  static async create([x, y]: Point, parent: SceneNode, quality: number, scale = 1): Promise<void> {
    const name = `luodi_${Math.min(Math.max(quality, 2), 5)}`;
    const key = `DuelLdTxView${quality}`;
    const path = effectPath(name);
    // It may not have been needed before this fight.
    if (LoadMgr.inst.get(path, Prefab) === null) await LoadMgr.inst.load(path, Prefab);
    if (!isValid(parent)) return;
    const flash = DuelNodePool.take(key, () => new DuelLdTxView(path));
    parent.addChild(flash);
    flash.setPosition(x, y);
    flash.setScale(scale);
    await flash.play(CLIPS[name] ?? name, 1);
    DuelNodePool.add_obj_to_pool(key, flash);
  }
}
