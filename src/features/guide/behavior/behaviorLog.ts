/*
 * Passes a text on to `LOG` only if the bit of its level is set in `LogDefine.BEHAVIOR_LOG_OPEN`,
 * read anew at each call.
 */
import { LOG, LogLevel } from '../../../base/LOG';
import { LogDefine } from '../../../framework/ecs/LogDefine';

const isOn = (level: LogLevel): boolean => (LogDefine.BEHAVIOR_LOG_OPEN & level) !== 0;

export function BEHAVIOR_LOG(text: string): void {
  if (isOn(LogLevel.Log)) LOG.L(text);
}

export function BEHAVIOR_WARN(text: string): void {
  if (isOn(LogLevel.Warm)) LOG.W(text);
}

export function BEHAVIOR_ERROR(text: string): void {
  if (isOn(LogLevel.Error)) LOG.E(text);
}
