import type { DataReader } from '../bytes/DataReader';
import { AssetSeparatorType, cut } from './assetTypes';

/** An asset as written in design data: "type,id,number", optionally followed by ",key=value" pairs. */
export class AssetDescriptor {
  type = '';
  id = '';
  num = 0;
  readonly properties = new Map<string, unknown>();

  constructor(text?: string) {
    this.initData(text);
  }

  /** A missing id is empty and a missing number is 0. The first piece that is not a pair ends the properties. */
  initData(text?: string | null): void {
    const [type = '', id = '', num = '0', ...pieces] = cut(text?.trim() ?? '', AssetSeparatorType.Second);
    this.type = type.trim();
    this.id = id.trim();
    this.num = parseInt(num, 10);
    this.properties.clear();
    for (const pair of pieces.map((piece) => cut(piece, '='))) {
      if (pair.length !== 2) break;
      this.properties.set(pair[0].trim(), pair[1].trim());
    }
  }

  /** Adds to the existing properties. */
  readFrom(reader: DataReader): void {
    this.type = reader.readUTF8();
    this.id = reader.readUTF8();
    this.num = reader.readInt64AsNumber();
    reader.readArray(() => this.properties.set(reader.readUTF8(), reader.readJson()));
  }
}
