export { TaskState } from '../../base/Define';
export { SEVEN_DAYS_LAST as CloseTime, TASK_DAYS as Days } from './rules/sevenDays';
