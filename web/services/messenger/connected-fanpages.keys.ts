/*
 * Puts the keys of the queries and mutations for connected pages under one root, apart from other
 * Messenger data.
 */
import { MESSENGER_API } from "./messenger.instance";

const ROOT = [MESSENGER_API, "connected-fanpages"];

export const connectedFanpagesKeys = {
  list: [...ROOT, "list"],
  get: (id: string | null) => [...ROOT, "detail", id],
  connectAllMutation: [...ROOT, "connect-all"],
  /** Connecting, reconnecting or disconnecting one page. */
  changeMutation: [...ROOT, "change"],
};
