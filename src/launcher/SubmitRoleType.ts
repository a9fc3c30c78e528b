/** What a role report tells the platform. */
export enum SubmitRoleType {
  arriveServerSelectPage = 1,
  createRole,
  enterGame,
  upRoleLevel,
  arriveEntrance,
  enterServer,
  arriveFirstScene,
  arriveLoadingFinish,
  arriveLoadingZero,
  arriveCreateRolePage,
  newcomerFinish,
  checkpointStart,
  checkpointEnd,
  selectRole,
  renameRole,
  newcomerStart,
}
