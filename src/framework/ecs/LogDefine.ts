import { LogLevel } from '../../base/LOG';

/** Log levels that the framework and the tutorial write at all. The log's own level applies in addition. */
export const LogDefine = {
  ECS_LOG_OPEN: LogLevel.Warm | LogLevel.Error,
  BEHAVIOR_LOG_OPEN: LogLevel.Warm | LogLevel.Error | LogLevel.Log,
};
