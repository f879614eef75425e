import { getConfig } from "@/foundation/config/config.instance";
import { accountQuery } from "../accounts/accounts.get";
import { SupportChatWidget } from "./SupportChatWidget";

/** The support chat, if one is configured. It stays hidden until opened. */
export function SupportChat() {
  const { data: account } = accountQuery.useQuery();
  const { supportChat } = getConfig();
  if (!supportChat || !account) return null;
  return (
    <SupportChatWidget
      {...supportChat}
      visibility="hidden"
      customerName={account.name}
      customerEmail={account.email}
      sessionVariables={{ account_id: account.account_id }}
    />
  );
}
