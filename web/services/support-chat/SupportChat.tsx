import { getConfig } from "@/foundation/config/config.instance";
import { accountQuery } from "../accounts/accounts.get";
import { SupportChatWidget } from "./SupportChatWidget";

/** The way to the support team, where one is configured. It waits out of sight until somebody opens it. */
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
