import { ClipPlayer, ProgressBar, type SceneNode, Sprite, SpriteFrame } from '../../engine';
import { formats } from '../../framework/common/format';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { LOAD_TO_USER } from '../../framework/loader/LoadUser';
import { PathDefine } from '../../framework/loader/PathDefine';
import { BattleMode, DuelBloodTime, DuelType, DuelUpBloodTime, MaxPvePower } from '../engine/defs/DuelEnums';
import type { IDuelBloodView } from '../engine/unit/IDuelBloodView';
import { DuelBaseNode } from './DuelBaseNode';

/** Units of at least this quality have the larger bar. */
const GREAT = 4;

/** The hp and power bars above a unit's head. In PvP, a second hp bar slowly follows the first. */
@regClassNameSign('DuelBloodView')
export class DuelBloodView extends DuelBaseNode implements IDuelBloodView {
  /** PvE: life and power. */
  private readonly _bloodBar?: ProgressBar;
  private readonly _powerBar?: ProgressBar;
  /** PvP: life, and the bar that follows its loss. */
  private readonly _pvpBloodBar?: ProgressBar;
  private readonly _pvpBloodUpBar?: ProgressBar;
  private readonly _pvpPowerNodes: readonly SceneNode[];
  private _curHp = 0;
  /** The hp that the second bar shows, and the hp from which it started */
  private _lastHp = 0;
  private _upHP = 0;
  /** Frames since the second bar began to follow */
  private _timeIndex = 0;
  /** The second bar is following. */
  private _isStart = false;

  constructor(
    private _maxHp: number,
    private readonly _battleMode: BattleMode,
    quality: number,
    side: DuelType,
  ) {
    super(prefabOf(_battleMode, quality));
    const isPvp = _battleMode === BattleMode.pvp;
    const bars = this._prefabNode?.find(isPvp ? 'bloodNode/bloodBar' : 'ProgressBar');
    const [first, second] = bars?.getComponents(ProgressBar) ?? [];
    if (isPvp) [this._pvpBloodUpBar, this._pvpBloodBar] = [first, second];
    else [this._bloodBar, this._powerBar] = [first, second];
    this._pvpPowerNodes = (isPvp && this._prefabNode?.find('powerNode')?.children) || [];
    if (!isPvp) void this.colour(side);
  }

  private async colour(side: DuelType): Promise<void> {
    const { zd_icon_lv01_png: own, zd_icon_hong01_png: enemy } = PathDefine.duelPath.img;
    const { spriteFrame } = side === DuelType.atkDuel ? own : enemy;
    const frame = await LOAD_TO_USER(this, spriteFrame, SpriteFrame);
    const fill = this.isLeft ? this._prefabNode?.find('ProgressBar/Bar')?.getComponent(Sprite) : null;
    if (fill && frame) fill.frame = frame;
  }

  initView(hp: number, power: number): void {
    if (hp <= 0 && power <= 0) return;
    this._curHp = this._lastHp = this._upHP = hp;
    this.active = true;
    this.show(hp, power);
  }

  updateView(hp: number, power: number): void {
    this.active = true;
    if (hp !== this._curHp) this._isStart = this._battleMode === BattleMode.pvp;
    this._timeIndex = 0;
    this._curHp = hp;
    this.show(hp, power);
  }

  private show(hp: number, power: number): void {
    if (this._battleMode === BattleMode.pvp) {
      if (!this._isStart) this.showLife(hp, hp);
      this.updatePowerView(power);
      return;
    }
    if (this._bloodBar) this._bloodBar.progress = hp / this._maxHp;
    if (this._powerBar) this._powerBar.progress = power / MaxPvePower;
  }

  private showLife(hp: number, followingHp: number): void {
    if (this._pvpBloodBar) this._pvpBloodBar.progress = hp / this._maxHp;
    if (this._pvpBloodUpBar) this._pvpBloodUpBar.progress = followingHp / this._maxHp;
  }

  private updatePowerView(power: number): void {
    this._pvpPowerNodes.forEach((pip, place) => {
      const light = pip.find('power_1');
      const isLit = place < power;
      if (!light || light.active === isLit) return;
      light.active = isLit;
      pip.find('tx')?.getComponent(ClipPlayer)?.play('pvpPower_get');
    });
  }

  /** Called each frame: moves the second hp bar by one step. */
  update(): void {
    if (!this._isStart) return;
    this._isStart = ++this._timeIndex < DuelBloodTime;
    // The last step corrects the bar, which several losses in a row have moved too far.
    if (this._isStart) this._lastHp -= (this._upHP - this._curHp) / DuelUpBloodTime;
    else this._lastHp = this._upHP = this._curHp;
    this.showLife(this._curHp, this._lastHp);
  }

  setMaxHp(maxHp: number): void {
    this._maxHp = maxHp;
  }

  setVisible(isVisible: boolean): void {
    this.active = isVisible;
  }

  /** PvE bars become visible with the first loss. */
  addParent(parent: SceneNode): void {
    this.active = this._battleMode === BattleMode.pvp;
    parent.addChild(this);
  }
}

function prefabOf(battleMode: BattleMode, quality: number): string {
  if (battleMode === BattleMode.pvp) return `${PathDefine.duelPath.head}/pvpblood`;
  return formats(PathDefine.duelPveBlood, quality < GREAT ? 1 : 2);
}
