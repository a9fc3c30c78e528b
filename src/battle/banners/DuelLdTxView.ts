import { isValid, Prefab, type SceneNode } from '../../engine';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { LoadMgr } from '../../framework/loader/LoadMgr';
import { effectPath } from '../battleResources';
import type { Point } from '../engine/defs/rows';
import { DuelBaseNode } from '../figures/DuelBaseNode';
import { DuelNodePool } from '../figures/DuelNodePool';

/** The effect of the best quality plays the clip of the quality below. */
const CLIPS: Readonly<Record<string, string>> = { luodi_5: 'luodi_4' };

/** The flash with which a hero lands on the field; it depends on the hero's quality. */
@regClassNameSign('DuelLdTxView')
export class DuelLdTxView extends DuelBaseNode {
  static async create([x, y]: Point, parent: SceneNode, quality: number, scale = 1): Promise<void> {
    const name = `luodi_${Math.min(Math.max(quality, 2), 5)}`;
    const key = `DuelLdTxView${quality}`;
    const path = effectPath(name);
    // The prefab may not be loaded yet.
    if (LoadMgr.inst.get(path, Prefab) === null) await LoadMgr.inst.load(path, Prefab);
    if (!isValid(parent)) return;
    const flash = DuelNodePool.take(key, () => new DuelLdTxView(path));
    parent.addChild(flash);
    flash.setPosition(x, y);
    flash.setScale(scale);
    await flash.play(CLIPS[name] ?? name);
    DuelNodePool.add_obj_to_pool(key, flash);
  }

  override setAniTimeScale(): void {}
}
