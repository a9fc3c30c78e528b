/** The kit's drawings. Screens use them through `../`; sheets of pictures and scenery use them directly. */
export { attackPicture } from './attack';
export * from './board';
export * from './boardMarks';
export * from './chest';
export * from './controls';
export * from './fills';
export * from './gifts';
export { glyph, icon, iconPicture } from './glyph';
export { festiveLook, lettering, type LetteringLook } from './lettering';
export { titlePicture } from './titles';
export * from './rewards';
export * from './signs';
export * from './surfaces';
export * from './things';
export { apart, onCells } from './apart';
export {
  bracketLine,
  cupPicture,
  finalLine,
  matchButton,
  ROUND,
  seatPicture,
  type Way,
  WAYS,
} from './bracket';
export { gradeEmblem, type GradeBody, type GradeName, gradePicture, grades } from './grades';
