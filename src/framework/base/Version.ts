/** A version of the form "major.minor.revision.internal". Missing or non-numeric parts count as 0. */
export class Version {
  static readonly None = new Version();

  readonly major: number;
  readonly minor: number;
  readonly revision: number;
  /** A build tag, ignored in comparisons. */
  readonly internal: string;

  constructor(text = '') {
    const [major, minor, revision, internal = '0'] = text.trim().split('.');
    this.major = parseInt(major, 10) || 0;
    this.minor = parseInt(minor, 10) || 0;
    this.revision = parseInt(revision, 10) || 0;
    this.internal = internal;
  }

  static comparator(a: Version, b: Version): number {
    return a.compare(b);
  }

  compare(other: Version): number {
    return this.major - other.major || this.minor - other.minor || this.revision - other.revision;
  }

  toString(): string {
    return [this.major, this.minor, this.revision, this.internal].join('.');
  }
}
