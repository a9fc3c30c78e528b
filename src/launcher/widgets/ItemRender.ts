/** The base class of objects that draw one row of a list */
export class ItemRender<T = unknown> {
  data?: T;
  itemIndex = 0;

  dataChanged(): void {}
}
