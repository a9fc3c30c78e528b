/** The reasons for a hero to say something while taking pills. */
export enum BubbleCondition {
  hungry = 1,
  hasFull = 2,
  raised = 3,
  failed = 4,
  repeated = 5,
}
