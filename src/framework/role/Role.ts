import { Int64 } from '../base/Int64';
import type { DataReader } from '../bytes/DataReader';
import { Currencies, Currency } from './Currencies';
import type { RoleModule } from './RoleModule';

/** The player's character on a game server. Times are milliseconds since 1970. */
export class Role {
  module?: RoleModule;

  isNew = false;
  userUid = Int64.ZERO;
  roleUid = Int64.ZERO;
  index = 0;
  loginCount?: number;
  lastDayLoginCount?: number;
  createTime?: number;
  firstRechargeTime?: number;
  name = '';
  headImage?: string;
  headImageBorder?: string;
  displayName?: string;
  createServerId?: Int64;
  serverId?: Int64;
  level = 0;
  exp = 0;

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
    this.name = reader.readUTF8();
    this.headImage = reader.readUTF8();
    this.headImageBorder = reader.readUTF8();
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
  readonly currencies = new Currencies(this);
  headImages: string[] = [];
  headImageBorders: string[] = [];

  override readData(reader: DataReader): void {
    super.readData(reader);
    this.headImages = reader.readUTF8s();
    this.headImageBorders = reader.readUTF8s();
    for (const read of reader.readArray(() => new Currency(reader.readUTF8(), reader.readInt64()))) {
      if (this.currencies.get(read.id)) this.currencies.update(read.id, read.value, Int64.ZERO);
      else this.currencies.set(read.id, read);
    }
  }
}
