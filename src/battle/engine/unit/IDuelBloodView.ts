/** The hp and power bar of a unit. */
export interface IDuelBloodView {
  updateView(hp: number, power: number): void;
  setMaxHp(maxHp: number): void;
  setVisible(isVisible: boolean): void;
}
