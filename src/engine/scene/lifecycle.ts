import { componentTimers } from '../time/ComponentTimers';
import { frames } from '../time/FrameLoop';
import { byOrder, hasOrder } from '../time/UpdateList';
import type { Component } from './Component';
import { reportError } from './errors';

type Hook = 'onLoad' | 'onEnable' | 'onDisable' | 'onDestroy';

/** An error in a hook ends that hook only. */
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
 * Brings the hooks in line with what holds now. Hooks may switch things on and off again, so what is asked
 * for is read anew each time and never handed down.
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

/** After one component was switched on or off. One that waits for its load stays with that. */
export function followSwitch(component: Component): void {
  if (component.life.loaded) enableOrDisable(component);
}

/** After one component was added. */
export function enterLife(component: Component): void {
  load(component);
  enableOrDisable(component);
}

/** After the nodes became active or inactive: all load before any is enabled. */
export function enterLifeTogether(components: Component[]): void {
  if (components.some(hasOrder)) components.sort(byOrder);
  for (const component of components) load(component);
  for (const component of components) enableOrDisable(component);
}

/** Ends components for good. During their hooks they still count as valid. */
export function endLife(all: readonly Component[]): void {
  // Hooks may destroy what holds a component that is already on its way out.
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
