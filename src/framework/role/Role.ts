/*
 * Reads the player's role from a binary record. `readFrom` takes the fixed head and then calls
 * `readData`, which `MainRole` overrides to read avatars and currencies after the base fields. The
 * order of the reads is the format, so one read out of place shifts all that follow.
 */
import { Int64 } from '../base/Int64';
import type { DataReader } from '../bytes/DataReader';
import { Currencies, Currency } from './Currencies';
import type { RoleModule } from './RoleModule';
import { RoleProfile } from './RoleProfile';

/** The player's character on a game server. Times are milliseconds since 1970. */
export class Role extends RoleProfile {
  module?: RoleModule;

  isNew = false;
  loginCount?: number;
  lastDayLoginCount?: number;
  createTime?: number;
  firstRechargeTime?: number;

  /** Returns `name`, not `displayName`. */
  getDisplayName(): string {
    return this.name;
  }

  readFrom(reader: DataReader): void {
    this.isNew = reader.readBoolean();
    this.userUid = reader.readInt64();
    this.roleUid = reader.readInt64();
    this.index = reader.readInt();
    this.loginCount = reader.readInt();
    this.lastDayLoginCount = reader.readInt();
    this.createTime = reader.readInt64AsNumber();
    this.firstRechargeTime = reader.readInt64AsNumber();
    this.readNameAndAvatar(reader);
    this.readData(reader);
  }

  /** The tail of the record, which subclasses extend. */
  readData(reader: DataReader): void {
    this.displayName = reader.readUTF8();
    this.createServerId = reader.readInt64();
    this.serverId = reader.readInt64();
    this.level = reader.readInt();
    this.exp = reader.readInt64AsNumber();
  }
}

/** A role with its currencies and the avatars it owns. */
export class MainRole extends Role {
  /**
   * `Currencies` only stores the role here and looks up `module` later, so `module` has to be set
   * before `readFrom` for templates to be found.
   */
  readonly currencies = new Currencies(this);
  headImages: string[] = [];
  headImageBorders: string[] = [];

  override readData(reader: DataReader): void {
    super.readData(reader);
    this.headImages = reader.readUTF8s();
    this.headImageBorders = reader.readUTF8s();
    for (const read of reader.readArray(() => new Currency(reader.readUTF8(), reader.readInt64()))) {
      // On a second read, a known id is updated in place: the `Currency` object and its template
      // survive, and listeners are called with delta 0. A new id is added silently.
      if (this.currencies.get(read.id)) this.currencies.update(read.id, read.value, Int64.ZERO);
      else this.currencies.set(read.id, read);
    }
  }
}
