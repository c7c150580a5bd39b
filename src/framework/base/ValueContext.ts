export type Props = Readonly<Record<string, unknown>>;

/** Named values with fallback to a parent context. */
export interface Context {
  readonly parent: Context;
  getValue(key: string): unknown;
}

export class ValueContext implements Context {
  constructor(
    readonly parent: Context,
    private readonly props: Props,
  ) {}

  getValue(key: string): unknown {
    return (Object.hasOwn(this.props, key) ? this.props[key] : null) ?? this.parent.getValue(key);
  }
}

const background: Context = {
  get parent() {
    return background;
  },
  getValue: () => undefined,
};

export const ContextHelper = {
  /** The empty root of every context chain. */
  background: (): Context => background,
  withValue: (props: Props, parent = background): ValueContext => new ValueContext(parent, props),
};
