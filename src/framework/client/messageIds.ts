/** All framework messages have type 0 and are distinguished by id. */
export const MessageTypes = {
  Basic: 0,
  Item: 0,
  Mail: 0,
  Shop: 0,
  IM: 0,
  Mission: 0,
  Role: 0,
  Rank: 0,
  CDK: 0,
} as const;

/** The first id of each module's range. */
export const MessageFirstIdIs = {
  Basic: 0,
  Role: 10000,
  Item: 1000000,
  Mail: 1010000,
  Shop: 1020000,
  IM: 1030000,
  Mission: 1040000,
  Rank: 1050000,
  CDK: 1060000,
} as const;

/** The ranges reserved by the servers' framework. A game's own messages must lie outside them. */
export const FrameworkMessageRangeDeclaration = {
  TYPE: 0,
  FrameworkMessage_Item_RangeFirstId: MessageFirstIdIs.Item,
  FrameworkMessage_Mail_RangeFirstId: MessageFirstIdIs.Mail,
  FrameworkMessage_Shop_RangeFirstId: MessageFirstIdIs.Shop,
  FrameworkMessage_IM_RangeFirstId: MessageFirstIdIs.IM,
  FrameworkMessage_Mission_RangeFirstId: MessageFirstIdIs.Mission,
  FrameworkMessage_Rank_RangeFirstId: MessageFirstIdIs.Rank,
  FrameworkMessage_CDK_RangeFirstId: MessageFirstIdIs.CDK,
  FrameworkMessage_Activity_RangeFirstId: 1070000,
  FrameworkMessage_Guild_RangeFirstId: 1080000,
  FrameworkMessage_WeChat_RangeFirstId: 1090000,
  FrameworkMessage_ClientArchive_RangeFirstId: 1100000,
  FrameworkMessage_FieldGuide_RangeFirstId: 1110000,
  FrameworkMessage_Huge_LobbyBattle_RangeFirstId: 2000000,
  FrameworkMessage_Huge_LobbyRoom_RangeFirstId: 2020000,
} as const;

/** The ids of the basic range. A request and its reply share an id. */
export const FrameworkMessage_Basic = {
  type: MessageTypes.Basic,
  rangeFirstId: MessageFirstIdIs.Basic,
  WarnMessage: 1,
  ErrorMessage: 2,
  SetLocale: 3,
  VerifyLogin: 50,
  LazyLogin: 51,
  LoadComplete: 52,
  RoleLogin: 53,
  GetServerTime: 100,
  UpdateServerTime: 101,
  SendServerNotice: 102,
  ExecuteClientCommand: 200,
  RoleEventNotify: 201,
  ExecuteServerCommand: 202,
} as const;
