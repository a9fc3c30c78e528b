import { afterEach, expect, test, vi } from 'vitest';
import { JsonAsset } from '../../engine';
import { LOG } from '../../base/LOG';
import { getCtorClassNameSign, getObjectClassNameSign, regClassNameSign } from './classSigns';
import { getCCClassName, getCtorCCClassName } from './engineClassNames';
import { isInterface, regInterfaceSign } from './interfaceSigns';
import { Singleton } from './Singleton';
import { SingletonMgr } from './SingletonMgr';

afterEach(() => {
  SingletonMgr.destoryAllSingle();
  vi.restoreAllMocks();
});

test('a class has its own sign, or that of its nearest base class', () => {
  @regClassNameSign('Screen')
  class Screen {}
  class Plain extends Screen {}
  @regClassNameSign('HeroMain')
  class HeroMain extends Plain {}
  class Unsigned {}

  expect([Screen, Plain, HeroMain].map(getCtorClassNameSign)).toEqual(['Screen', 'Screen', 'HeroMain']);
  expect([getObjectClassNameSign(new HeroMain()), getObjectClassNameSign(null)]).toEqual(['HeroMain', '']);
  expect(() => getObjectClassNameSign(new Unsigned())).toThrow('Unsigned 未注册类名标识');
});

test('getCCClassName gives the name of an asset type', () => {
  expect([getCtorCCClassName(JsonAsset), getCCClassName(new JsonAsset(1))]).toEqual([
    'JsonAsset',
    'JsonAsset',
  ]);
  expect([getCCClassName({}), getCCClassName(undefined)]).toEqual(['', '']);
});

test('interface signs add up in a class, and do not reach its base class', () => {
  @regInterfaceSign('IS_IBind')
  class Base {}
  @regInterfaceSign('IS_IUpdate')
  @regInterfaceSign('IS_ILateUpdate')
  class Screen extends Base {}

  const signs = ['IS_IBind', 'IS_IUpdate', 'IS_ILateUpdate', 'IS_SyncModel'] as const;
  const of = (object: unknown) => signs.filter((sign) => isInterface(object, sign));
  expect(of(new Screen())).toEqual(['IS_IBind', 'IS_IUpdate', 'IS_ILateUpdate']);
  expect(of(new Base())).toEqual(['IS_IBind']);
  expect([of(null), of({})]).toEqual([[], []]);
});

test('a restart ends all singletons, also one that fails and one made by a clean-up', () => {
  const ended: string[] = [];
  const error = vi.spyOn(LOG, 'E').mockImplementation(() => {});
  class Late extends Singleton<Late>() {
    override onDestroyInstance = () => void ended.push('late');
  }
  class Broken extends Singleton<Broken>() {
    override onDestroyInstance(): void {
      throw new Error('cannot');
    }
  }
  class First extends Singleton<First>() {
    readonly name = 'first';
    override onDestroyInstance(): void {
      ended.push(this.name);
      void Late.inst;
    }
  }

  const before = [Broken.inst, First.inst];
  expect(First.inst).toBe(before[1]);
  SingletonMgr.destoryAllSingle();
  expect(ended).toEqual(['first', 'late']);
  expect(error).toHaveBeenCalledOnce();
  expect([Broken.inst === before[0], First.inst === before[1]]).toEqual([false, false]);

  SingletonMgr.destorySingle(First.inst);
  SingletonMgr.destoryAllSingle();
  expect(ended).toEqual(['first', 'late', 'first', 'late']);
});

test('a sealed class takes no new members', () => {
  expect(() => Object.assign(SingletonMgr, { more: 1 })).toThrow(TypeError);
  expect(() => Object.assign(SingletonMgr.prototype, { more: 1 })).toThrow(TypeError);
});
