import { LOG, LogLevel } from '../../base/LOG';
import { LogDefine } from './LogDefine';

const isOpen = (level: LogLevel): boolean => (LogDefine.ECS_LOG_OPEN & level) !== 0;

export function ECS_LOG(text: string): void {
  if (isOpen(LogLevel.Log)) LOG.L(text);
}

export function ECS_WARN(text: string): void {
  if (isOpen(LogLevel.Warm)) LOG.W(text);
}

export function ECS_ERROR(text: string): void {
  if (isOpen(LogLevel.Error)) LOG.E(text);
}

/** The prefix of log lines, such as "[LaunchScene|DefaultEnv|ShopEntity] ". */
export const whereOf = (who: { sceneName: string; envName: string; csSign: string }): string =>
  `[${who.sceneName}|${who.envName}|${who.csSign}] `;

export function logError(error: unknown): void {
  const { stack, message } = (error ?? {}) as Partial<Error>;
  LOG.E(stack ?? message ?? error);
}

/** Calls a method whose error must not stop the caller. */
export function attempt<K extends string, A extends unknown[]>(
  who: { [name in K]: (...args: A) => unknown },
  method: K,
  ...args: A
): void {
  try {
    who[method](...args);
  } catch (error) {
    logError(error);
  }
}
