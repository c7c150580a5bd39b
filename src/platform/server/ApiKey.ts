/** The paths of the game server's API, for `gameGlobal.client.apiRequest`. */
export const ApiKey = {
  getAllData: '/getAllArchive',
  getOneData: '/getOnceArchive',
  saveData: '/saveArchive',
  /** Registers an order without payment; only development servers accept it. */
  addOrder: '/addOrder',
  /** Consumes all of the role's buy records and returns them. */
  consumeBuyRecord: '/consumeBuyRecord',
  consumeBuyRecordByOrderId: '/consumeBuyRecordByOrderId',
  /** Lists the buy records that are paid but not consumed. */
  findAllRecords: '/findAllRecords',
  getServerTime: '/getServerTime',
} as const;
