import { beforeEach, expect, test } from 'vitest';
import { clock, EventHandler, SceneNode } from '../../engine';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { freshScreens, type TestWorld } from '../../framework/ecs/testing';
import { AddPrefabComp, AddPrefabStage } from './AddPrefabComp';
import './AddPrefabSystem';
import { AddPrefabTag } from './AddPrefabTag';

const URL = 'db://ui/part.prefab';

let world: TestWorld;
let fields: Partial<AddPrefabComp>[];
let isTagged: boolean;
const log: unknown[] = [];

@regClassNameSign('Host')
class Host extends Entity {
  override customNode(): SceneNode {
    const root = new SceneNode('host');
    if (isTagged) root.addComponent(AddPrefabTag);
    for (const some of fields) {
      const place = new SceneNode('place');
      place.addChild(new SceneNode('own'));
      root.addChild(place);
      Object.assign(place.addComponent(AddPrefabComp), { prefabUrl: URL, ...some });
    }
    return root;
  }
  override onInit = (): void => void log.push(`init, ${this.loading} loading`);
  override onEnter = (): void => void log.push(`enter, ${this.loading} loading`);

  get comps(): AddPrefabComp[] {
    return this.node.findComponents(AddPrefabComp);
  }
  private get loading(): number {
    return this.comps.filter(({ loading }) => loading).length;
  }
}

const open = () => world.env.addEntityToStageSync(Host)!;
const childrenOf = ({ node }: AddPrefabComp) => node.children.map(({ name }) => name);

beforeEach(async () => {
  world = await freshScreens();
  world.loads.prefab('ui/part');
  isTagged = true;
  fields = [{}];
  log.length = 0;
});

test('AddPrefabComp adds parts at their stage and place, and they go with the screen', async () => {
  fields = [{ addStage: AddPrefabStage.Init }, { siblingIndex: 0, addResToEntity: true }, { enabled: false }];
  const host = open();
  expect(log).toEqual(['init, 1 loading', 'enter, 2 loading']);
  await clock.pass(10);
  expect(host.comps.map(childrenOf)).toEqual([['own', 'ui/part'], ['ui/part', 'own'], ['own']]);
  expect(world.loads.total).toBe(3);
  host.disposeImmediately();
  await clock.pass(10_000);
  expect(world.loads.total).toBe(0);
});

test('addView adds a part once for several requests, and reports it to callbacks and handlers', async () => {
  isTagged = false;
  const host = open();
  await clock.pass(10);
  const [comp] = host.comps as [AddPrefabComp];
  expect(comp.loading).toBe(false);
  Object.assign(host.node.addComponent(AddPrefabTag), {
    hear: (node: SceneNode, data: string) => log.push([node, data]),
  });
  comp.clickEvents = [new EventHandler(host.node, 'AddPrefabTag', 'hear', 'data')];
  log.length = 0;
  const tell = (node: SceneNode): void => void log.push(node);
  await Promise.all([comp.addView(host, host, tell), comp.addView(host, host, tell)]);
  expect(log).toEqual([comp.addNode, [comp.addNode, 'data']]);
  expect(childrenOf(comp)).toEqual(['own', 'ui/part']);
});

test.each([
  ['without an address', '', 50, () => {}],
  ['when the load fails', URL, null, () => {}],
  ['when the screen closes meanwhile', URL, 50, (host: Host) => host.disposeImmediately()],
])('AddPrefabComp adds nothing %s', async (_, prefabUrl, duration, spoil) => {
  isTagged = false;
  fields = [{ prefabUrl }];
  const host = open();
  const [comp] = host.comps as [AddPrefabComp];
  world.loads.duration = () => duration;
  const adding = comp.addView(host, host, () => log.push('added'));
  spoil(host);
  await clock.pass(100);
  await adding;
  expect([comp.addNode, log.includes('added'), world.loads.total]).toEqual([null, false, 0]);
});
