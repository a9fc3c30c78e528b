/** The bits of `SceneNode.layer`; a camera draws the nodes whose layer it sees. */
export enum Layer {
  FIRST_USER = 1,
  UI_2D = 2,
  UI_3D = 4,
}
