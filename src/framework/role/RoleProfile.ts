import { Int64 } from '../base/Int64';
import type { DataReader } from '../bytes/DataReader';

/** The fields that the player's own role and the profiles of other roles have in common. */
export abstract class RoleProfile {
  userUid = Int64.ZERO;
  roleUid = Int64.ZERO;
  index = 0;
  name = '';
  headImage?: string;
  headImageBorder?: string;
  displayName?: string;
  createServerId?: Int64;
  serverId?: Int64;
  level = 0;
  exp = 0;

  protected readNameAndAvatar(reader: DataReader): void {
    this.name = reader.readUTF8();
    this.headImage = reader.readUTF8();
    this.headImageBorder = reader.readUTF8();
  }
}
