/** Why a hero who takes pills says something. */
export enum BubbleCondition {
  hungry = 1,
  hasFull = 2,
  raised = 3,
  failed = 4,
  repeated = 5,
}
