import { singleton } from "@/foundation/config/singleton";
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { AGENT_CHAT_API } from "./agent-chat-api.constants";
import { createAgentChatClient } from "./create-agent-chat-client";

/** What the service knows about the business as a whole. */
export interface LicenseInfo {
  license_id: number;
}

const licenseInfoClient = singleton(() => {
  const client = createAgentChatClient();
  return { getLicenseInfo: () => client.post<LicenseInfo>("get_license_info", { json: {} }) };
});

const query = createEntityQuery<LicenseInfo, void>({
  getKey: () => [AGENT_CHAT_API, "license-info"],
  fetch: () => unwrap(licenseInfoClient().getLicenseInfo()),
});

export const licenseInfoQuery = {
  ...query,
  /** Rewrites the record, fetched first when it is missing. */
  async update(updater: (info: LicenseInfo) => LicenseInfo): Promise<void> {
    try {
      query.set(undefined, updater(await query.ensure()));
    } catch {
      await query.invalidate();
    }
  },
};
