import { getCtorClassNameSign, getObjectClassNameSign, regClassNameSign } from './classSigns';
import { ECS_LOG, ECS_WARN, whereOf } from './ecsLog';
import type { Entity } from './Entity';
import { LifeCycle } from './LifeCycle';
import type { System } from './System';
import { UpdateSystem } from './UpdateSystem';

export type SystemClass = new () => System;

const byOrder = (a: System, b: System): number => b.order - a.order;

/** The systems of one environment, in the order in which they handle entities. */
@regClassNameSign('SystemMgr')
export class SystemMgr extends LifeCycle {
  readonly csSign = getObjectClassNameSign(this);
  private _inited = false;
  private readonly _systemMap = new Map<string, System>();
  private _systemArr: System[] = [];
  private _updateSysArr: UpdateSystem[] = [];

  constructor(
    readonly sceneName: string,
    readonly envName: string,
  ) {
    super();
  }

  override onInit(): void {
    ECS_LOG(`${whereOf(this)}onInit`);
    this._inited = true;
    for (const system of this._systemArr) system.onInit();
  }

  override onEnable(): void {
    ECS_LOG(`${whereOf(this)}onEnable`);
    for (const system of this._systemArr) system.setActive(true);
  }

  override onDisable(): void {
    ECS_LOG(`${whereOf(this)}onDisable`);
    for (const system of this._systemArr) system.setActive(false);
  }

  override onDestroy(): void {
    ECS_LOG(`${whereOf(this)}onDestroy`);
    this.removeAllSystem();
    this._inited = false;
  }

  update(dt: number): void {
    for (const system of this._updateSysArr) if (system.active) system.update(dt);
  }

  lateUpdate(dt: number): void {
    for (const system of this._updateSysArr) if (system.active) system.lateUpdate(dt);
  }

  /** Adds a system. It only deals with entities whose init is still to come. */
  addSystem(type: SystemClass): void {
    const sign = getCtorClassNameSign(type);
    if (this._systemMap.has(sign)) ECS_WARN(`${sign}系统已存在`);
    else this.add(sign, new type());
    if (this.active) this._systemMap.get(sign)!.setActive(true);
  }

  removeSystem(type: SystemClass): void {
    const sign = getCtorClassNameSign(type);
    const system = this._systemMap.get(sign);
    if (system === undefined) return;
    end(system);
    this._systemMap.delete(sign);
    this.setSystems(this._systemArr.filter((other) => other !== system));
  }

  removeAllSystem(): void {
    for (const system of this._systemArr) end(system);
    this._systemMap.clear();
    this.setSystems([]);
  }

  setSystemActive(type: SystemClass, on: boolean): void {
    const sign = getCtorClassNameSign(type);
    const system = this._systemMap.get(sign);
    if (system === undefined) ECS_WARN(`${sign}系统不存在，激活状态设置失败`);
    else system.setActive(on);
  }

  onEntityLoadBefore(entity: Entity): void {
    for (const system of this._systemArr) system.loadBeforeEntity(entity);
  }

  onEntityShowBefore(entity: Entity): void {
    for (const system of this._systemArr) system.showBeforeEntity(entity);
  }

  onEntityInit(entity: Entity): void {
    for (const system of this._systemArr) system.initEntity(entity);
  }

  onEntityEnable(entity: Entity): void {
    for (const system of this._systemArr) system.enableEntity(entity);
  }

  onEntityEnter(entity: Entity): void {
    for (const system of this._systemArr) system.enterEntity(entity);
  }

  onEntityDisable(entity: Entity): void {
    for (const system of this._systemArr) system.disableEntity(entity);
  }

  onEntityDestroyBefore(entity: Entity): void {
    for (const system of this._systemArr) system.destroyBeforeEntity(entity);
  }

  onEntityDestroy(entity: Entity): void {
    for (const system of this._systemArr) system.destroyEntity(entity);
  }

  private add(sign: string, system: System): void {
    this._systemMap.set(sign, system);
    this.setSystems([...this._systemArr, system]);
    system.sceneName = this.sceneName;
    system.envName = this.envName;
    if (this._inited) system.onInit();
  }

  /** Makes new lists each time, because a loop over the old ones may be running. */
  private setSystems(systems: System[]): void {
    this._systemArr = systems.sort(byOrder);
    this._updateSysArr = this._systemArr.filter((system) => system instanceof UpdateSystem);
  }
}

function end(system: System): void {
  system.setActive(false);
  system.onDestroy();
}
