/** Marks a class whose members are complete. Stands above all other marks, since those add to the class. */
export function Sealed(type: Function): void {
  Object.seal(type);
  Object.seal(type.prototype);
}
