/** An alarm at a moment of the server's time. */
export class ClockTask<P = unknown> {
  constructor(
    /** Server time of the alarm, in whole seconds. */
    readonly timeup: number,
    private readonly name: string,
    private readonly caller: unknown,
    private readonly callback: (params: P) => unknown,
    private readonly params?: P,
  ) {}

  getName(): string {
    return this.name;
  }

  getParams(): P | undefined {
    return this.params;
  }

  do(): unknown {
    return this.callback.call(this.caller, this.params as P);
  }
}
