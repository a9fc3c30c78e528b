import { Font, Label, randomInt, type SceneNode } from '../../engine';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { LoadMgr } from '../../framework/loader/LoadMgr';
import { PathDefine } from '../../framework/loader/PathDefine';
import { StateView } from '../../ui/display/StateView';
import { BattleMode, DuelType } from '../engine/defs/DuelEnums';
import type { Point } from '../engine/defs/rows';
import { countDown } from './countDown';
import { DuelBaseNode } from './DuelBaseNode';
import { DuelNodePool } from './DuelNodePool';

export interface HurtNum {
  num: number;
  /** The side of the struck unit. */
  type: DuelType;
  node: SceneNode;
  pos: Point;
  /** Number of the struck unit; not set in PvP */
  eid?: number;
  battleType: BattleMode;
  isBaoJi: boolean;
}

/** The counters of `DuelHurtNum`, by side */
export const HURT_COUNTERS = {
  [DuelType.atkDuel]: 'pvpAtkHurtNum',
  [DuelType.defDuel]: 'pvpDefHurtNum',
} as const;

/** The fonts of damage in PvP. */
const USUAL = `${PathDefine.fontHead.head}/outline/outline`;
const CRITICAL = PathDefine.uiHead.commonDuel.img.crit_num.crit_fnt;

/** The number that shows the damage of a hit */
@regClassNameSign('DuelHurtNum')
export class DuelHurtNum extends DuelBaseNode {
  /** Numbers on the screen, by side; the battle's model counts them. */
  static pvpAtkHurtNum = 0;
  static pvpDefHurtNum = 0;
  /** Numbers on the screen, by struck unit */
  private static readonly hurtMap = new Map<number, number>();

  static create(hurt: HurtNum): DuelHurtNum {
    const { battleType, type, eid } = hurt;
    const key = eid === undefined ? 'DuelHurtNum' : `DuelHurtNum${100000 * battleType + 1000 * type}`;
    const name = battleType === BattleMode.pvp ? 'duelpvphurtnum' : 'duelhurtnum';
    const prefab = `${PathDefine.duelPath.head}/${name}`;
    const number = DuelNodePool.take(key, () => new DuelHurtNum(prefab));
    DuelNodePool.add_number(key);
    hurt.node.addChild(number);
    void number.show(key, hurt);
    return number;
  }

  static addHurtMap(side: DuelType, eid: number | undefined, change: number): void {
    if (eid === undefined) return;
    const count = DuelHurtNum.getHurtMap(side, eid) + change;
    DuelHurtNum.hurtMap.set(1000 * side + eid, Math.max(count, 0));
  }

  static getHurtMap(side: DuelType, eid: number): number {
    return DuelHurtNum.hurtMap.get(1000 * side + eid) ?? 0;
  }

  static clearMap(): void {
    DuelHurtNum.hurtMap.clear();
  }

  protected async show(key: string, hurt: HurtNum): Promise<void> {
    this.setPosition(hurt.pos[0], hurt.pos[1]);
    this.write(hurt);
    await this.play(clipOf(hurt));
    countDown(DuelHurtNum, HURT_COUNTERS[hurt.type]);
    DuelHurtNum.addHurtMap(hurt.type, hurt.eid, -1);
    DuelNodePool.delete_number(key);
    DuelNodePool.add_obj_to_pool(key, this);
  }

  private write({ num, type, battleType, isBaoJi }: HurtNum): void {
    if (!this._prefabNode) return;
    const own = type === DuelType.atkDuel;
    const text = `${battleType === BattleMode.pvp ? '-' : ''}${Math.ceil(num)}`;
    for (const [name, isUsed] of [
      ['RedLabel', own],
      ['YellowLabel', !own],
    ] as const) {
      const label = this._prefabNode.find(`Node1/${name}`)?.getComponent(Label);
      if (!label) continue;
      label.node.active = isUsed;
      if (!isUsed) continue;
      label.text = text;
      if (battleType === BattleMode.pvp) label.font = LoadMgr.inst.get(isBaoJi ? CRITICAL : USUAL, Font);
    }
    const look = this._prefabNode.getComponent(StateView);
    if (look) look.CurState = isBaoJi ? 1 : 0;
  }
}

function clipOf({ battleType, isBaoJi }: HurtNum): string {
  if (battleType === BattleMode.pvp) return 'pvpduelhurtnum';
  return isBaoJi ? 'pveduelhurtcritnum' : `pveduelhurtnum${randomInt(1, 3)}`;
}
