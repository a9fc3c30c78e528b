import { BuffBubble } from '../../src/battle/engine/defs/BuffBubble';
import { BuffEffKind, BuffType, SkillKind, TICKS_A_SECOND } from '../../src/battle/engine/defs/DuelEnums';
import type { BuffRow } from '../../src/base/tables';
import { PKey } from '../../src/base/PKey';
import type { Content } from '../content';

/*
 * Buffs: what skills do to a unit for some time. A buff needs a name and a text in `text/skill.ts` and an icon in
 * `assets/abdesigns/ui/icon/buff_icon/`. In turn-based fights a bubble tells why a fighter loses health or does nothing;
 * `BUBBLES` chooses it by what the buff does, so most new buffs have one already.
 */

/** The offsets of ids and of kinds of the same buffs in turn-based fights. */
const IN_TURNS = 100;
const TURN_KINDS = 4000;
/** The ids of the first buff's name and description; the others follow in the order of the buffs' ids. */
const NAMES = 89900000;
const WORDS = 89900100;

interface Buff {
  type: BuffType;
  turns: number;
  copies?: number; // how many copies can be active at once; by default a second one only renews the first
  turnKind?: [kind: BuffEffKind, value: number[]]; // the effect in turn-based fights, if it is a different one
}
/** A buff for both kinds of fights. */
interface FieldBuff extends Buff {
  kind: BuffEffKind;
  value: number[];
  seconds: number;
}
/** A buff that exists only in turn-based fights. */
interface TurnBuff extends Buff {
  turnKind: [kind: BuffEffKind, value: number[]];
}

const { property, cure, hurt, control, beishui, wudi, curecoefficient, bowresister, hurtPercentageImmunity } =
  BuffEffKind;
const { atkBuff, defBuff, otherBuff, atkDebuff, defDebuff, otherDebuff } = BuffType;
const WHOLE_BATTLE = 999;
const STUN = [100, 102];
const ONLY_BASIC_ATTACKS = [101];

const BUBBLES: Partial<Record<BuffEffKind, BuffBubble>> = {
  [BuffEffKind.pvpControl]: BuffBubble.stunned,
  [BuffEffKind.pvpForceSkill]: BuffBubble.silenced,
  [BuffEffKind.pvpHurt]: BuffBubble.poisoned,
  [BuffEffKind.pvpFire]: BuffBubble.burning,
  [BuffEffKind.pvpBlood]: BuffBubble.bleeding,
  [BuffEffKind.pvpVampireBuff]: BuffBubble.drained,
  [BuffEffKind.pvpStopPower]: BuffBubble.powerless,
  [BuffEffKind.pvpReducePower]: BuffBubble.tired,
  [BuffEffKind.pvpWudi]: BuffBubble.untouchable,
};

const change = (key: PKey, percent: number) => [key, 0, (100 + percent) * 100];
const ofHealth = (percent: number) => [3, 0, percent * 100];

/** The ids of all buffs, by the names that skills use. */
export const BUFF = {
  strong: 1,
  firm: 2,
  weak: 3,
  brittle: 4,
  fast: 5,
  slow: 6,
  stunned: 7,
  silenced: 8,
  swallowed: 9, // by a piece-eating plant of the board
  poisoned: 10,
  healing: 11,
  untouchable: 12,
  stubborn: 13,
  burning: 14,
  arrowProof: 15,
  blessed: 16,
  mighty: 17,
  sturdy: 18,
  vast: 19,
  elusive: 20,
  soul: 21,
  steadfast: 22,
  immovable: 23,
  bladeProof: 24,
  bleeding: 25,
};

/** The id of the same buff in turn-based fights. */
export const buffInTurns = (id: number) => id + IN_TURNS;

const buffs: Record<keyof typeof BUFF, FieldBuff | TurnBuff> = {
  strong: { type: atkBuff, kind: property, value: change(PKey.damage, 20), seconds: 8, turns: 2 },
  firm: { type: defBuff, kind: property, value: change(PKey.phyDefence, 40), seconds: 8, turns: 2 },
  weak: { type: atkDebuff, kind: property, value: change(PKey.damage, -20), seconds: 6, turns: 2 },
  brittle: { type: defDebuff, kind: property, value: change(PKey.phyDefence, -40), seconds: 6, turns: 2 },
  fast: { type: otherBuff, kind: property, value: change(PKey.attackSpace, -25), seconds: 6, turns: 2 },
  slow: { type: otherDebuff, kind: property, value: change(PKey.attackSpace, 50), seconds: 4, turns: 2 },
  stunned: { type: otherDebuff, kind: control, value: STUN, seconds: 1.5, turns: 1 },
  silenced: {
    type: otherDebuff,
    kind: control,
    value: ONLY_BASIC_ATTACKS,
    seconds: 5,
    turns: 2,
    turnKind: [BuffEffKind.pvpForceSkill, [SkillKind.skill1]],
  },
  swallowed: { type: atkDebuff, kind: property, value: change(PKey.damage, -30), seconds: 30, turns: 3 },
  poisoned: {
    type: otherDebuff,
    kind: hurt,
    value: ofHealth(2),
    seconds: 6,
    turns: 3,
    copies: 3,
    turnKind: [BuffEffKind.pvpHurt, ofHealth(3)],
  },
  healing: {
    type: otherBuff,
    kind: cure,
    value: ofHealth(2),
    seconds: 6,
    turns: 3,
    turnKind: [BuffEffKind.pvpCure, ofHealth(3)],
  },
  untouchable: { type: otherBuff, kind: wudi, value: [], seconds: 2, turns: 1 },
  stubborn: { type: otherBuff, kind: beishui, value: [], seconds: 4, turns: 1 },
  burning: {
    type: otherDebuff,
    kind: hurt,
    value: ofHealth(3),
    seconds: 4,
    turns: 3,
    copies: 3,
    turnKind: [BuffEffKind.pvpFire, [1200]],
  },
  arrowProof: { type: defBuff, kind: bowresister, value: [7000], seconds: WHOLE_BATTLE, turns: 99 },
  blessed: { type: defBuff, kind: curecoefficient, value: [13000], seconds: WHOLE_BATTLE, turns: 99 },
  mighty: { type: atkBuff, kind: property, value: change(PKey.damage, 10), seconds: WHOLE_BATTLE, turns: 99 },
  // damage that takes a share of the target's health has no effect
  vast: { type: defBuff, kind: hurtPercentageImmunity, value: [], seconds: WHOLE_BATTLE, turns: 99 },
  sturdy: {
    type: defBuff,
    kind: property,
    value: change(PKey.phyDefence, 20),
    seconds: WHOLE_BATTLE,
    turns: 99,
  },
  // dodges every power skill
  elusive: { type: otherBuff, turns: 99, turnKind: [BuffEffKind.pvpDodgeBySk, [0, SkillKind.skill1]] },
  // nobody can stop or silence its owner
  steadfast: {
    type: otherBuff,
    turns: 99,
    turnKind: [BuffEffKind.pvpControlimmunity, [BuffEffKind.pvpControl, BuffEffKind.pvpForceSkill]],
  },
  // no hit costs more than this share of health
  immovable: { type: defBuff, turns: 99, turnKind: [BuffEffKind.pvpLockHpShield, ofHealth(30)] },
  bladeProof: { type: defBuff, turns: 99, turnKind: [BuffEffKind.pvpSwordresister, [8500]] },
  // also stops healing over time
  bleeding: { type: otherDebuff, turns: 2, copies: 3, turnKind: [BuffEffKind.pvpBlood, [1500]] },
  soul: { type: otherBuff, turns: 99, copies: 3, turnKind: [BuffEffKind.pvpSoulNumber, []] },
};

const inField = (buff: FieldBuff) => ({
  effKind1: buff.kind,
  effValue1: buff.value,
  lastTime1: buff.seconds * TICKS_A_SECOND,
});
function inTurns(buff: FieldBuff | TurnBuff) {
  const [effKind1, effValue1] =
    'kind' in buff ? (buff.turnKind ?? [buff.kind + TURN_KINDS, buff.value]) : buff.turnKind;
  return { effKind1, effValue1, lastTime1: buff.turns };
}

function row(name: keyof typeof BUFF, buffId: number, does: ReturnType<typeof inField>): BuffRow {
  const buff = buffs[name];
  const id = BUFF[name];
  return {
    buffId,
    type: buff.type,
    ...does,
    superimposition: buff.copies ?? -1,
    upLimit: -1,
    disperse: 1,
    show: 1,
    icon: id,
    Name: NAMES + id,
    bubble: BUBBLES[does.effKind1] ?? 0,
    buffIcon: String(id),
    buffName: WORDS + id,
  };
}

const names = Object.keys(BUFF) as (keyof typeof BUFF)[];

export default {
  BUFF_DATA: [
    ...names.flatMap((name) => {
      const buff = buffs[name];
      return 'kind' in buff ? [row(name, BUFF[name], inField(buff))] : [];
    }),
    ...names.map((name) => row(name, buffInTurns(BUFF[name]), inTurns(buffs[name]))),
  ],
} satisfies Content;
