import { cutName } from "@/foundation/format/ease-layout";
import { accountQuery } from "@/services/accounts/accounts.get";
import { ME } from "@/services/accounts/accounts.instance";
import { getCustomer } from "@/services/agent-chat/chats/chat-state";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";

const VARIABLE = /%(customer|agent|teammate)-(name|email)%/g;

/** Fills in variables such as %customer-name%. One without a value stays, for the agent to see. */
export function resolveCannedVariables(chatId: string, text: string): string {
  return text.replace(VARIABLE, (variable, person: string, field: "name" | "email") => {
    const summary = chatSummaryQuery.read(chatId);
    const source = person === "customer" ? summary && getCustomer(summary) : accountQuery.read(ME);
    return cutName(source?.[field]?.trim()) || variable;
  });
}
