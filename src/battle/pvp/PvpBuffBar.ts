import { Label, type SceneNode, Sprite } from '../../engine';
import { format } from '../../framework/common/format';
import type { LoadOwner } from '../../framework/managers';
import { PathDefine } from '../../framework/loader/PathDefine';
import { DuelDataMgr } from '../engine/defs/DuelDataMgr';
import type { DuelHeroData } from '../engine/unit/DuelHeroData';

const SHOWN = 1;

/** How many copies of each buff a unit has, up to the first buff that is not shown; empty for a fallen unit */
export function countBuffs(unit: DuelHeroData | null | undefined): [buffId: number, count: number][] {
  const counts = new Map<number, number>();
  for (const { _buffId } of unit && !unit._isDie ? unit._heroBuffArray : []) {
    if (_buffId && DuelDataMgr.getHeroBuffRef(_buffId)?.show !== SHOWN) break;
    counts.set(_buffId, (counts.get(_buffId) ?? 0) + 1);
  }
  return [...counts].sort(([a], [b]) => a - b);
}

/** Shows a unit's buffs in the places "buff1", "buff2" and so on of a bar. */
export function showBuffs(owner: LoadOwner, bar: SceneNode, unit?: DuelHeroData | null): void {
  const buffs = countBuffs(unit);
  for (let i = 0, place = bar.find('buff1'); place; place = bar.find(`buff${++i + 1}`)) {
    const [buffId, count] = buffs[i] ?? [];
    place.active = buffId !== undefined;
    if (buffId === undefined) continue;
    const icon = DuelDataMgr.getHeroBuffRef(buffId)?.icon;
    if (icon !== undefined) void place.getComponent(Sprite)?.url(owner, format(PathDefine.buffIcon, icon));
    const label = place.find('Label')?.getComponent(Label);
    if (label) label.text = String(count);
  }
}
