import { componentTimers } from '../time/ComponentTimers';
import { frames } from '../time/FrameLoop';
import { byOrder, hasOrder } from '../time/UpdateList';
import type { Component } from './Component';
import { reportError } from './errors';

type Hook = 'onLoad' | 'onEnable' | 'onDisable' | 'onDestroy';

/** Calls a hook. An error ends only that hook. */
function call(component: Component, hook: Hook): void {
  try {
    component[hook]();
  } catch (error) {
    reportError(error);
  }
}

function load(component: Component): void {
  const { life, node } = component;
  if (life.loaded || life.ending || node.destroying || !node.activeInHierarchy) return;
  life.loaded = true;
  call(component, 'onLoad');
}

/**
 * Calls `onEnable` or `onDisable` when the component's state has changed. Hooks may change that state again, so it is
 * read anew each time and never passed on.
 */
function enableOrDisable(component: Component): void {
  const { life } = component;
  const alive = life.loaded && component.enabledInHierarchy;
  if (alive === life.running) return;
  life.running = alive;
  if (alive) frames.addComponent(component);
  else frames.removeComponent();
  call(component, alive ? 'onEnable' : 'onDisable');
}

/** Called after `enabled` of one component changed. A component that is not loaded yet stays as it is. */
export function followSwitch(component: Component): void {
  if (component.life.loaded) enableOrDisable(component);
}

/** Called after one component was added. */
export function enterLife(component: Component): void {
  load(component);
  enableOrDisable(component);
}

/** Called after nodes became active or inactive: all components load before any is enabled. */
export function enterLifeTogether(components: Component[]): void {
  if (components.some(hasOrder)) components.sort(byOrder);
  for (const component of components) load(component);
  for (const component of components) enableOrDisable(component);
}

/** Ends components for good. They still count as valid during their hooks. */
export function endLife(all: readonly Component[]): void {
  // Skips components that are already ending: a hook may destroy the node or parent of such a component.
  const components = all.filter(({ life }) => !life.ending);
  for (const component of components) component.life.ending = true;
  for (const component of components) enableOrDisable(component);
  for (const component of components) if (component.life.loaded) call(component, 'onDestroy');
  for (const component of components) {
    component.life.valid = false;
    component.life.atEnd?.();
    componentTimers.remove(component);
  }
}
