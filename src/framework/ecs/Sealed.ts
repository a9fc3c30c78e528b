/**
 * Class decorator: no members can be added to the class any more.
 * Write it first, because other decorators add members.
 */
export function Sealed(type: Function): void {
  Object.seal(type);
  Object.seal(type.prototype);
}
