/*
 * Names the known e-mail providers and offers a shared client for testing a forwarding and for
 * detecting an address's provider.
 */
import { singleton } from "@/foundation/config/singleton";
import { createFernholtClient } from "../create-fernholt-client";
import type { ForwardingEmail } from "../help-desk.types";

/**
 * The object gives the values at run time, and the type of the same name is the union of them, so
 * a new entry here extends both.
 */
export const EmailProvider = { Gmail: "gmail", Outlook: "outlook", Office365: "office365", Other: "other" } as const;
export type EmailProvider = (typeof EmailProvider)[keyof typeof EmailProvider];

export const forwardingEmailsClient = singleton(() => {
  const client = createFernholtClient("forwardingEmails");
  return {
    /** Sends a test e-mail. Its outcome arrives as a push. */
    create: (json: Pick<ForwardingEmail, "email" | "mailboxID">) =>
      client.post<Pick<ForwardingEmail, "ID">>("", { json }),
    detectProvider: (email: string) =>
      client.get<{ provider: EmailProvider | null }>(`provider?${new URLSearchParams({ email })}`),
  };
});
