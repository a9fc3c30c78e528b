/*
 * Runs a countdown that lowers the frame rate when it ends. A touch cancels it and restores the
 * chosen rate; lifting the finger starts it again, so it does not run down under a single resting
 * finger. Entering or leaving a battle restarts it with the other waiting time.
 */
import { frames, type SceneNode } from '../../engine';
import { getFullScreenUINode } from '../../framework/common/uiNodes';
import { BindId, BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { MsgDefine } from '../../framework/ecs/MsgDefine';
import { Tick } from '../../framework/ecs/Tick';
import { Agent } from '../../launcher/agent/Agent';
import { chosenFrameRate, LONG_LOW_FRAME_RATE } from '../../launcher/frameRates';
import { LOG } from '../../base/LOG';
import { SysDefine } from '../../base/SysDefine';
import { letTouchesThrough } from './letTouchesThrough';

/**
 * Asks the engine for the current rate instead of keeping a flag, so a rate that is already this
 * low, for whatever reason, counts too.
 */
const isLow = (): boolean => frames.rate <= Number(LONG_LOW_FRAME_RATE);

/** Saves power: lowers the frame rate while nobody touches the screen. Stays open until the game restarts. */
@BindSys(SysDefine.ClickFps)
@regClassNameSign('ClickFpsEntity')
export class ClickFpsEntity extends Entity {
  /** Seconds without a touch until the frame rate falls: normally, and during a battle. */
  private static readonly _wait_touch_time = 10;
  private static readonly _wait_touch_time_duel = 300;

  override isOcclusion = false;
  private isInBattle = false;

  override customNode(): SceneNode {
    return getFullScreenUINode('clickFps');
  }

  override onInit(): void {
    letTouchesThrough(this.node, this);
    this.node.on('touch-start', this.disarm, this);
    this.node.on('touch-end', this.arm, this);
    // The wheel has no start and end as a finger has, so one event does both steps.
    this.node.on('touch-wheel', this.armAnew, this);
  }

  override onDestroy(): void {
    // Without this the game could stay at the low rate, with no listener left to raise it.
    this.disarm();
  }

  @BindId(MsgDefine.playInGame)
  protected _onPlayInGame(): void {
    this.arm();
  }

  @BindId(MsgDefine.DuelOpen)
  protected _onDuelOpen(): void {
    this.setInBattle(true);
  }

  @BindId(MsgDefine.DuelClose)
  protected _onDuelClose(): void {
    this.setInBattle(false);
  }

  private setInBattle(on: boolean): void {
    // Must be set before the countdown restarts, because `arm` picks the time from it: 300 seconds
    // in a battle, 10 outside.
    this.isInBattle = on;
    this.armAnew();
  }

  private armAnew(): void {
    this.disarm();
    this.arm();
  }

  private arm(): void {
    const { _wait_touch_time, _wait_touch_time_duel } = ClickFpsEntity;
    Tick.scheduleOnce(this, this.slowDown, this.isInBattle ? _wait_touch_time_duel : _wait_touch_time);
  }

  private disarm(): void {
    // The chosen rate is set again only if the rate is low; the countdown is cancelled in either
    // case.
    if (isLow()) {
      LOG.L('[ClickFps] exit long low frame');
      Agent.setFrameRate(chosenFrameRate());
    }
    Tick.unschedule(this, this.slowDown);
  }

  private slowDown(): void {
    // A player whose rate is no higher than the low one gains nothing from the change.
    if (isLow()) return;
    LOG.L('[ClickFps] enter long low frame');
    Agent.setFrameRate(LONG_LOW_FRAME_RATE);
  }
}
