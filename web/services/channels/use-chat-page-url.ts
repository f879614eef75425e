import { createDirectChatUrl } from "@/foundation/links/direct-chat-url";
import { organizationQuery } from "../accounts/organizations/organizations.get";

/** Empty until the organization has been loaded. */
export function useChatPageUrl(): string {
  const id = organizationQuery.useQuery().data?.organization_id;
  return id ? createDirectChatUrl(id) : "";
}
