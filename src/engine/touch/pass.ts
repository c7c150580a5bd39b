import { Component } from '../component';

/** Lets the nodes behind its node receive the same touches. */
export class PassInput extends Component {}
