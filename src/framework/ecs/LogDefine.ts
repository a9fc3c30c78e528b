import { LogLevel } from '../../base/LOG';

/** Which lines of the framework and of the tutorial are written at all, before the log's own mask. */
export const LogDefine = {
  ECS_LOG_OPEN: LogLevel.Warm | LogLevel.Error,
  BEHAVIOR_LOG_OPEN: LogLevel.Warm | LogLevel.Error | LogLevel.Log,
};
