import { beforeEach, expect, test, vi } from 'vitest';
import { clock } from '../../engine';
import { LOG } from '../../base/LOG';
import { BindId, BindIdArray } from './Bind';
import { regClassNameSign } from './classSigns';
import { Entity, type EntityClass } from './Entity';
import { Message } from './Message';
import { freshScreens, type TestWorld } from './testing';

const [GOLD, RANK, CHAT] = [20001, 20002, 20003];
let world: TestWorld;
let log: string[];

@regClassNameSign('Listening')
class Listening extends Entity {
  override prefabPath = 'screen';
  override isUnique = false;
  override isOcclusion = false;

  override onEnable(): void {
    log.push('enable');
  }

  @BindIdArray([GOLD, RANK])
  hear({ mId, cMsg }: Message): void {
    log.push(`${mId} ${cMsg}`);
  }

  @BindId(CHAT, false)
  hearNow({ cMsg }: Message): void {
    log.push(`chat ${cMsg}`);
  }
}
@regClassNameSign('Derived')
class Derived extends Listening {}
@regClassNameSign('Covering')
class Covering extends Entity {
  override prefabPath = 'screen';
}
@regClassNameSign('Part')
class Part extends Covering {
  override isUnique = false;
  override isOcclusion = false;
}

const since = (): string[] => log.splice(0);
const say = (id: number, cMsg: unknown): void =>
  world.bindIder.dispatch(id, Object.assign(Message.success(id), { cMsg }));

async function open<E extends Entity>(type: EntityClass<E>): Promise<E> {
  const opening = world.env.addEntityToStage(type);
  await clock.pass(50);
  return (await opening)!;
}

beforeEach(async () => {
  world = await freshScreens();
  world.loads.prefab('screen');
  log = [];
});

test('a hidden screen gets the last message of each id when it is shown again, before onEnable', async () => {
  const screen = await open(Listening);
  await open(Derived); // binds only what it declares itself
  since();
  say(GOLD, 1);
  expect(since()).toEqual([`${GOLD} 1`]);
  screen.setActive(false);
  say(RANK, 1);
  for (const id of [GOLD, CHAT, RANK]) say(id, 2);
  expect(since()).toEqual([]);
  screen.setActive(true);
  expect(since()).toEqual([`${RANK} 2`, `${GOLD} 2`, 'enable']);
  say(CHAT, 3);

  screen.setActive(false);
  say(GOLD, 4);
  screen.disposeImmediately();
  say(GOLD, 5);
  expect(since()).toEqual(['chat 3']);
});

test('a screen that closes together with the one above it no longer gets what it missed', async () => {
  const [below, above] = [await open(Listening), await open(Covering)];
  for (const [screen, parts] of [[below, 2] as const, [above, 1] as const])
    for (let i = 0; i < parts; i++) world.env.addEntityToParentSync(Part, null, screen);
  await clock.pass(50);
  say(GOLD, 1);
  since();
  above.dispose();
  below.dispose();
  await clock.pass(50);
  expect([since(), below.destroyed]).toEqual([['enable'], true]);
});

test('screens may fail, close others and open new ones while a message is delivered', async () => {
  const error = vi.spyOn(LOG, 'E').mockImplementation(() => {});
  @regClassNameSign('Changing')
  class Changing extends Listening {
    @BindId(GOLD)
    change(): void {
      second.disposeImmediately();
      say(RANK, 'within');
      world.env.addEntityToStageSync(Listening);
      throw new Error('no gold');
    }
  }
  await open(Changing);
  const second = await open(Listening);
  await open(Listening);
  since();
  say(GOLD, 1);
  expect(since()).toEqual([`${RANK} within`, 'enable', `${GOLD} 1`]);
  expect(error).toHaveBeenCalledOnce();
});
