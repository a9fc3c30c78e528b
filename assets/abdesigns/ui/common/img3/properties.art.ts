import { PKey } from '../../../../../src/base/PKey';
import { each, sheet } from '../../../../art';
import type { IconTone } from '../../../../kit/colours';
import { iconPicture } from '../../../../kit/draw';

/** The icon before the name of each property: red for attack, green for life, blue for defence. */
const ICONS: Record<PKey, readonly [glyph: string, tone: IconTone]> = {
  [PKey.hp]: ['health-normal', 'leaf'],
  [PKey.damage]: ['crossed-swords', 'coral'],
  [PKey.maxHp]: ['health-normal', 'leaf'],
  [PKey.vsCriticalHurt]: ['checked-shield', 'steel'],
  [PKey.phyDefence]: ['shield', 'sky'],
  [PKey.godDamage]: ['winged-sword', 'coral'],
  [PKey.godPhyDefence]: ['magic-shield', 'sky'],
  [PKey.burn]: ['flame', 'ember'],
  [PKey.vsBlock]: ['cracked-shield', 'steel'],
  [PKey.critical]: ['bullseye', 'gold'],
  [PKey.attackSpace]: ['hourglass', 'coral'],
  [PKey.moveSpd]: ['wingfoot', 'mint'],
  [PKey.attackRange]: ['high-shot', 'coral'],
  [PKey.criticalHurt]: ['explosion-rays', 'gold'],
  [PKey.dodge]: ['dodging', 'mint'],
  [PKey.bleed]: ['bleeding-wound', 'rose'],
  [PKey.vsBleed]: ['arrows-shield', 'rose'],
  [PKey.vsBurn]: ['fire-shield', 'ember'],
  [PKey.block]: ['shield-bash', 'steel'],
  [PKey.vsCritical]: ['brutal-helm', 'steel'],
  [PKey.bounce]: ['shield-reflect', 'ember'],
  [PKey.hematophagia]: ['fangs', 'rose'],
  [PKey.power]: ['lightning-arc', 'gold'],
  [PKey.combo]: ['double-shot', 'gold'],
  [PKey.vsDodge]: ['on-target', 'mint'],
  [PKey.buffAdd]: ['upgrade', 'gold'],
  [PKey.buffDel]: ['armor-upgrade', 'steel'],
  [PKey.effectAdd]: ['spell-book', 'gold'],
  [PKey.effectDel]: ['shield-echoes', 'steel'],
  [PKey.addDamage]: ['crossed-swords', 'coral'],
  [PKey.addPhyDefence]: ['shield', 'sky'],
  [PKey.addHp]: ['health-normal', 'leaf'],
  [PKey.weaponDamage]: ['broadsword', 'coral'],
  [PKey.helmetDamage]: ['crested-helmet', 'coral'],
  [PKey.weaponMaxHp]: ['broadsword', 'leaf'],
  [PKey.armorMaxHp]: ['breastplate', 'leaf'],
  [PKey.bootsMaxHp]: ['boots', 'leaf'],
  [PKey.helmetPhyDefence]: ['crested-helmet', 'sky'],
  [PKey.armorPhyDefence]: ['breastplate', 'sky'],
  [PKey.bootsPhyDefence]: ['boots', 'sky'],
  [PKey.speed]: ['sprint', 'mint'],
};

/** Numbers of icons that belong to a hero, but not to a property. */
const SCORE = 101;
const HIGHEST_LEVEL = 102;

const keys = Object.values(PKey).filter((key) => typeof key === 'number') as PKey[];

export default sheet({
  ...each('cm_prop{0}', keys, (key) => iconPicture(...ICONS[key], 40)),
  [`cm_prop${SCORE}`]: iconPicture('crossed-swords', 'gold', 40),
  [`cm_prop${HIGHEST_LEVEL}`]: iconPicture('upgrade', 'gold', 40),
});
