/*
 * Decodes what the server sends about roles in general: a full profile, a short summary and an
 * address that also has a text form. Each `readFrom` takes its fields strictly in the order in
 * which they lie in the record.
 */
import { Int64 } from '../base/Int64';
import type { DataReader } from '../bytes/DataReader';
import type { DataWriter } from '../bytes/DataWriter';
import { RoleProfile } from './RoleProfile';

/** The public profile of any role. For a role that does not exist, `roleUid` is 0 and nothing else is read. */
export class SimplifyRole extends RoleProfile {
  lastLoginTime?: number;
  lastLogoutTime?: number;

  readFrom(reader: DataReader): void {
    // Read before `userUid`, unlike in `Role.readFrom`, because its value decides whether more is
    // read.
    this.roleUid = reader.readInt64();
    // Reading on would consume bytes that belong to the next record of a batch. The other fields
    // keep their defaults.
    if (this.roleUid.eq(Int64.ZERO)) return;
    this.userUid = reader.readInt64();
    this.index = reader.readInt();
    this.readNameAndAvatar(reader);
    this.displayName = reader.readUTF8();
    this.createServerId = reader.readInt64();
    this.serverId = reader.readInt64();
    this.lastLoginTime = reader.readInt64AsNumber();
    this.lastLogoutTime = reader.readInt64AsNumber();
    this.level = reader.readInt();
    this.exp = reader.readInt64AsNumber();
  }
}

/** A role's name and login history. */
export class RoleSummary {
  roleUid = Int64.ZERO;
  name = '';
  displayName = '';
  createTime = 0;
  lastLoginTime = 0;
  lastLogoutTime = 0;
  lastLoginHost = '';

  readFrom(reader: DataReader): void {
    // Unlike in `SimplifyRole`, a zero uid does not end the record; the remaining fields are read
    // regardless.
    this.roleUid = reader.readInt64();
    this.name = reader.readUTF8();
    this.displayName = reader.readUTF8();
    this.createTime = reader.readInt64AsNumber();
    this.lastLoginTime = reader.readInt64AsNumber();
    this.lastLogoutTime = reader.readInt64AsNumber();
    this.lastLoginHost = reader.readUTF8();
  }
}

/** Identifies a role across servers. Its text form is "serverId/roleUid". */
export class RoleAddr {
  constructor(
    readonly serverId: Int64,
    readonly roleUid: Int64,
  ) {}

  static readFrom(reader: DataReader): RoleAddr {
    return new RoleAddr(reader.readInt64(), reader.readInt64());
  }

  static fromPlainString(text: string): RoleAddr {
    // "3/1001" gives server 3 and role 1001. Parts after a second slash are ignored, and text
    // without a slash passes an empty string on as the role uid.
    const [serverId, roleUid = ''] = text.split('/');
    return new RoleAddr(Int64.fromString(serverId), Int64.fromString(roleUid));
  }

  writeTo(writer: DataWriter): void {
    // Must keep the same order as the static `readFrom`, server first.
    writer.writeInt64(this.serverId).writeInt64(this.roleUid);
  }

  toString(): string {
    return `${this.serverId}/${this.roleUid}`;
  }
}
