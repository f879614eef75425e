import { pathSegment } from "../http/join-url";

const BASE = "/settings/routing/chat-routing";

/** `channel` is `website-widget`, or a messaging channel such as `whatsapp`. */
export const chatRoutingPaths = {
  base: BASE,
  /** Users of the legacy products edit their website rules below this path. */
  legacyEditorBase: `${BASE}/rules`,
  list: (channel: string) => `${BASE}/${channel}`,
  newRule: (channel: string) => `${BASE}/${channel}/new`,
  rule: (channel: string, id: string | number) => `${BASE}/${channel}/${pathSegment(id)}`,
};
