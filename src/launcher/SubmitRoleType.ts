/** The occasions on which the platform receives a report about the player's role */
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
