import { singleton } from "@/foundation/config/singleton";
import { createAgentChatClient } from "./create-agent-chat-client";

/** Workspace-wide information from the agent-chat service. */
export interface LicenseInfo {
  license_id: number;
  /** The IP address that the request came from. */
  client_ip?: string;
}

export const licenseInfoClient = singleton(() => {
  const client = createAgentChatClient();
  return { getLicenseInfo: () => client.post<LicenseInfo>("get_license_info", { json: {} }) };
});
