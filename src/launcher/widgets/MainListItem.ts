import { Component, component } from '../../engine';
import { RowOf } from './RowOf';

declare global {
  interface Components {
    MainListItem: MainListItem;
  }
}

/** The component on each row of the launch's lists */
@component('MainListItem', { single: true, order: -5001 })
export class MainListItem extends RowOf(Component) {}
