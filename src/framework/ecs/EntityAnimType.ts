/** How a screen moves in and out: ids of rows of the table `EntityAnim`. */
export enum EntityAnimType {
  empty = 0,
  openAnim1 = 1,
  closeAnim2 = 2,
  openAnim3 = 3,
  openAnim4 = 4,
  closeAnim5 = 5,
  openAnim6 = 6,
}
