import { getCtorClassNameSign, getObjectClassNameSign, regClassNameSign } from './classSigns';
import { ECS_LOG } from './ecsLog';
import type { Env } from './Env';
import { LifeCycle } from './LifeCycle';

export type EnvClass = new (sceneName: string) => Env;

/** The environments of a scene. All of them run; new screens open in the top one. */
@regClassNameSign('EnvMgr')
export class EnvMgr extends LifeCycle {
  readonly csSign = getObjectClassNameSign(this);
  private inited = false;
  private stack: Env[] = [];
  private defaultEnv: EnvClass | null = null;
  private disposing = false;

  constructor(readonly sceneName: string) {
    super();
  }

  /** The top environment. If there is none, the default one is entered. */
  get activeEnv(): Env | null {
    // Closing screens may ask for the environment. When all environments end, this must not make a new one.
    if (this.stack.length === 0 && this.defaultEnv !== null && !this.disposing) this.enter(this.defaultEnv);
    return this.stack.at(-1) ?? null;
  }

  get activeEnvName(): string {
    return this.activeEnv?.csSign ?? '';
  }

  setDefaultEnv(type: EnvClass): void {
    this.defaultEnv = type;
  }

  override onInit(): void {
    ECS_LOG(`[${this.sceneName}|${this.csSign}] onInit`);
    this.inited = true;
    for (const env of this.stack) env.onInit();
  }

  override onEnable(): void {
    for (const env of this.stack) env.setActive(true);
  }

  override onDisable(): void {
    for (const env of this.stack) env.setActive(false);
  }

  override onDestroy(): void {
    ECS_LOG(`[${this.sceneName}|${this.csSign}] onDestroy`);
    this.dispose();
    this.inited = false;
  }

  update(dt: number): void {
    for (const env of this.stack) if (env.active) env.update(dt);
  }

  lateUpdate(dt: number): void {
    for (const env of this.stack) if (env.active) env.lateUpdate(dt);
  }

  getEnv(type: EnvClass | string): Env | null {
    const sign = typeof type === 'string' ? type : getCtorClassNameSign(type);
    return this.stack.find((env) => env.csSign === sign) ?? null;
  }

  enter(type: EnvClass): void {
    const there = this.getEnv(type);
    const env = there ?? new type(this.sceneName);
    this.stack = [...this.stack.filter((other) => other !== env), env];
    if (there === null && this.inited) env.onInit();
    if (this.active) env.setActive(true);
  }

  exit(type: EnvClass): void {
    const env = this.getEnv(type);
    if (env === null) return;
    end(env);
    this.stack = this.stack.filter((other) => other !== env);
  }

  /** Ends all environments, the top one first. */
  dispose(): void {
    this.disposing = true;
    while (this.stack.length > 0) end(this.stack.pop()!);
    this.disposing = false;
  }
}

function end(env: Env): void {
  env.setActive(false);
  env.onDestroy();
}
