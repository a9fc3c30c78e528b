import { regClassNameSign } from './classSigns';
import type { SystemClass } from './SystemMgr';

const classes = new Map<string, SystemClass>();

/** Class decorator: registers a system by name. `systemNamed` finds it once its module is part of the game. */
export function regSystem(name: string) {
  return (type: SystemClass): void => {
    regClassNameSign(name)(type);
    classes.set(name, type);
  };
}

export const systemNamed = (name: string): SystemClass | undefined => classes.get(name);
