import { singleton } from "@/foundation/config/singleton";
import { createAgentChatClient } from "./create-agent-chat-client";

/** What the service knows about the business as a whole. */
export interface LicenseInfo {
  license_id: number;
}

export const licenseInfoClient = singleton(() => {
  const client = createAgentChatClient();
  return { getLicenseInfo: () => client.post<LicenseInfo>("get_license_info", { json: {} }) };
});
