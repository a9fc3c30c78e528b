import { PKey } from '../../base/PKey';
import { SysDefine } from '../../base/SysDefine';
import { format } from '../../framework/common/format';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { CustomDes, CustomPKey } from '../../framework/common/UIPropDefine';
import { PathDefine } from '../../framework/loader/PathDefine';

/** A property's name has this text id plus the property's key. */
const NAMES = 10000;
const FIRST_CUSTOM = CustomPKey.lv;

/** Texts before a name, so that an attack bonus of a stone is not mistaken for the hero's own attack. */
const PREFIXES: Readonly<Record<number, number>> = {
  [SysDefine.S28]: Strings.s30028,
  [SysDefine.S29]: Strings.s30029,
  [SysDefine.S70]: Strings.s10117,
};

const PERCENT: ReadonlySet<PKey> = new Set([
  PKey.addDamage,
  PKey.addHp,
  PKey.addPhyDefence,
  PKey.bounce,
  PKey.combo,
  PKey.criticalHurt,
  PKey.hematophagia,
  PKey.power,
  PKey.vsCriticalHurt,
]);

export const getPropIcon = (key: PKey): string => format(PathDefine.propIconFormat, key);

/** The name of a property as the given system shows it. */
export function getAttrDesc(key: PKey | CustomPKey, sysId = -1): string {
  if (key >= FIRST_CUSTOM) return TextLanguage.getText(CustomDes[key as CustomPKey]);
  // Players do not distinguish between current and maximum health.
  const name = TextLanguage.getText(NAMES + (key === PKey.maxHp ? PKey.hp : key));
  const prefix = key > PKey.effectDel && key !== PKey.speed ? PREFIXES[sysId] : undefined;
  return prefix === undefined ? name : TextLanguage.getText(prefix) + name;
}

/** A value as shown beside the name: 12.5% or 1250. */
export const getAttrDescNum = (key: PKey, value: number): string =>
  PERCENT.has(key) ? `${value / 100}%` : String(value);
