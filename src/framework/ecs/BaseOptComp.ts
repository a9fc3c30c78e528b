import { Component } from '../../engine';

/** Base class of components that define what a tap on their screen does. */
export class BaseOptComp extends Component {}
