import { RefDir } from '../../base/Ref';
import { RefDataMgr } from '../../config/RefDataMgr';
import { textFiles } from '../../engine';
import { formats } from '../../framework/common/format';
import { managers } from '../../framework/managers';
import type { SkillEffectRow } from '../engine/defs/rows';

/* The source files of the configuration that developers can change while the game runs. */

/** The folder of these files */
export const configRootPath = textFiles.root;

const SKILL_EFFECT = `${configRootPath}/abdesigns/${RefDir.HERO_SKILL}skilleffect_%d.json`;
const MAP_HERO = `${configRootPath}/abdesigns/configs/map/mapHero.json`;

/** Writes the skill effects that the game ships with to files, where there is none yet. */
export function openSources(): void {
  managers.configRootPath = configRootPath;
  const shipped = RefDataMgr.inst.getRefDic(RefDir.HERO_SKILL) as Map<number, SkillEffectRow> | undefined;
  for (const effect of shipped?.values() ?? []) if (!readEffect(effect.id)) writeEffect(effect);
}

/** Null if there is no file for this id */
export function readEffect(id: number | string): SkillEffectRow | null {
  const text = textFiles.read(formats(SKILL_EFFECT, id));
  const [effect = null] = text ? (JSON.parse(text) as SkillEffectRow[]) : [];
  return effect;
}

export function writeEffect(effect: SkillEffectRow): void {
  textFiles.write(formats(SKILL_EFFECT, effect.id), JSON.stringify([effect]));
}

export function writeMapHero(rows: readonly object[]): void {
  textFiles.write(MAP_HERO, JSON.stringify(rows));
}

/** Loads changed effects into the running game. */
export function reloadSkills(): void {
  RefDataMgr.inst.clearSimulatorRefData();
  RefDataMgr.initDuelRef();
}
