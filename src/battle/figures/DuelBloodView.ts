import { ClipPlayer, ProgressBar, type SceneNode, Sprite, SpriteFrame } from '../../engine';
import { formats } from '../../framework/common/format';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { LOAD_TO_USER } from '../../framework/loader/LoadUser';
import { PathDefine } from '../../framework/loader/PathDefine';
import { BattleMode, DuelBloodTime, DuelType, DuelUpBloodTime } from '../engine/defs/DuelEnums';
import type { IDuelBloodView } from '../engine/unit/IDuelBloodView';
import { DuelBaseNode } from './DuelBaseNode';

const FULL_POWER = 100;
/** Units from this quality on have the larger bar. */
const GREAT = 4;

/** Life and power of a unit, above its head. In PvP a second bar follows the loss. */
@regClassNameSign('DuelBloodView')
export class DuelBloodView extends DuelBaseNode implements IDuelBloodView {
  /** PvE: life and power. PvP: the bar that follows, then life. */
  private readonly bars: ProgressBar[];
  private readonly pips: readonly SceneNode[];
  private hp = 0;
  /** What the following bar shows, and where it set out from. */
  private shownHp = 0;
  private startHp = 0;
  private frames = 0;
  private isFollowing = false;

  constructor(
    private maxHp: number,
    private readonly battleMode: BattleMode,
    quality: number,
    side: DuelType,
  ) {
    super(prefabOf(battleMode, quality));
    const isPvp = battleMode === BattleMode.pvp;
    this.bars =
      this.art?.find(isPvp ? 'bloodNode/bloodBar' : 'ProgressBar')?.getComponents(ProgressBar) ?? [];
    this.pips = (isPvp && this.art?.find('powerNode')?.children) || [];
    if (!isPvp) void this.colour(side);
  }

  private async colour(side: DuelType): Promise<void> {
    const { zd_icon_lv01_png: own, zd_icon_hong01_png: enemy } = PathDefine.duelPath.img;
    const { spriteFrame } = side === DuelType.atkDuel ? own : enemy;
    const frame = await LOAD_TO_USER(this, spriteFrame, SpriteFrame);
    const fill = this.isLeft ? this.art?.find('ProgressBar/Bar')?.getComponent(Sprite) : null;
    if (fill && frame) fill.frame = frame;
  }

  initView(hp: number, power: number): void {
    if (hp <= 0 && power <= 0) return;
    this.hp = this.shownHp = this.startHp = hp;
    this.active = true;
    this.show(hp, power);
  }

  updateView(hp: number, power: number): void {
    this.active = true;
    if (hp !== this.hp) this.isFollowing = this.battleMode === BattleMode.pvp;
    this.frames = 0;
    this.hp = hp;
    this.show(hp, power);
  }

  private show(hp: number, power: number): void {
    if (this.battleMode === BattleMode.pvp) {
      if (!this.isFollowing) for (const bar of this.bars) bar.progress = hp / this.maxHp;
      this.updatePowerView(power);
      return;
    }
    const [life, charge] = this.bars;
    if (life) life.progress = hp / this.maxHp;
    if (charge) charge.progress = power / FULL_POWER;
  }

  private updatePowerView(power: number): void {
    this.pips.forEach((pip, place) => {
      const light = pip.find('power_1');
      const isLit = place < power;
      if (!light || light.active === isLit) return;
      light.active = isLit;
      pip.find('tx')?.getComponent(ClipPlayer)?.play('pvpPower_get');
    });
  }

  /** Each frame: moves the bar that follows on by one step. */
  update(): void {
    if (!this.isFollowing) return;
    const { hp, startHp, maxHp } = this;
    this.isFollowing = ++this.frames < DuelBloodTime;
    // After changes in a row it has gone too far.
    if (this.isFollowing) this.shownHp -= (startHp - hp) / DuelUpBloodTime;
    else this.shownHp = this.startHp = hp;
    const [following, life] = this.bars;
    if (life) life.progress = hp / maxHp;
    if (following) following.progress = this.shownHp / maxHp;
  }

  setMaxHp(maxHp: number): void {
    this.maxHp = maxHp;
  }

  setVisible(isVisible: boolean): void {
    this.active = isVisible;
  }

  /** PvE bars come into sight with the first loss. */
  addParent(parent: SceneNode): void {
    this.active = this.battleMode === BattleMode.pvp;
    parent.addChild(this);
  }
}

function prefabOf(battleMode: BattleMode, quality: number): string {
  if (battleMode === BattleMode.pvp) return `${PathDefine.duelPath.head}/pvpblood`;
  return formats(PathDefine.duelPveBlood, quality < GREAT ? 1 : 2);
}
