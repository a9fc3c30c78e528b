import { Component } from '../../engine';

/** The base of components that say what a tap on their screen does. */
export class BaseOptComp extends Component {}
