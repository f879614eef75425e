import { TeamId } from "../../sandbox/areas/help-desk/sample-tickets/ids";
import { idFrom } from "../../sandbox/core/ids";
import type { SandboxControl } from "../../sandbox/testing/control-client";

/** Returns values for the parameters of a route. It may create the records that they name. */
type Sample = (sandbox: SandboxControl) => Promise<Record<string, string>> | Record<string, string>;

const openChat: Sample = async (sandbox) => {
  const chat = await sandbox.startChat({ text: "Do you ship to Norway?" });
  return { chatId: chat.chat_id, threadId: chat.thread_id };
};

const SHOP = idFrom("source shop");
const CARE_GUIDE = idFrom("source care guide");
/** The knowledge that an AI agent and the Copilot share. */
const website: Sample = () => ({ id: SHOP, documentId: idFrom(`document ${SHOP} /`) });
const file: Sample = () => ({ id: CARE_GUIDE, documentId: idFrom(`document ${CARE_GUIDE}`) });
const article: Sample = () => ({ id: idFrom("source gift cards") });

const closedThread: Sample = () => ({ threadId: idFrom(`thread 0 ${idFrom("chat Daniel Moore")}`) });

/**
 * Sample values for route parameters, by the route's full path. A route takes the samples of every entry that its
 * path starts with, so an entry names only the parameters that it adds. The owner, a plain agent and one without chats open them.
 */
export const ROUTE_SAMPLES: Record<string, Sample> = {
  "inbox/chats/:view": () => ({ view: "all" }),
  "inbox/chats/:view/:chatId": openChat,
  "inbox/chats/archive": closedThread,
  // An unknown view leads to the archive; archive.test.ts opens a real one.
  "inbox/chats/views/:viewId": () => ({ viewId: "unknown", threadId: "unknown" }),
  "inbox/ai-agents/solved": closedThread,
  "inbox/ai-agents/sold": closedThread,
  "inbox/ai-agents/active/:chatId": openChat,
  "inbox/ai-agents/:agentId": () => ({ agentId: idFrom("AI agent Fern") }),
  "inbox/ai-agents/:agentId/active/:chatId": openChat,
  "customers/real-time/:segmentId": () => ({ segmentId: "all", customerId: idFrom("customer Isabel Ferreira") }),
  "inbox/channel-promo/:channel": () => ({ channel: "telegram" }),
  "settings/*": () => ({ "*": "unknown" }),
  "inbox/ai-agent/*": () => ({ "*": "active" }),
  "customers/contacts/:view": () => ({ view: "all", customerId: idFrom("customer Greta Holm") }),
  "customers/campaigns/:view": () => ({ view: "all" }),
  "customers/campaigns/edit/:id": () => ({ id: "2" }),
  "playbook/native/:id": () => ({ id: idFrom("sample ticket skill") }),
  "playbook/:id/*": () => ({ id: idFrom("sample ticket skill"), "*": "" }),
  "automations/workflows/*": () => ({ "*": "" }),
  "apps/:slug": () => ({ slug: "delivery-planner" }),
  "settings/integrations/api-access/oauth-clients/:clientId": () => ({
    clientId: idFrom("client Greenhouse dashboard"),
  }),
  "settings/custom-forms/:contactFormID": () => ({ contactFormID: idFrom("form Return request") }),
  "settings/tickets/ticket-fields/:customFieldID": () => ({ customFieldID: idFrom("ticket field Resolution") }),
  "settings/customers/customer-fields/:id": () => ({ id: idFrom("customer field Light") }),
  "settings/routing/chat-routing/rules/:id": () => ({ id: "new" }),
  "settings/routing/chat-routing/website-widget/:id": () => ({ id: idFrom("rule Nordic business customers") }),
  "settings/routing/chat-routing/:channel": () => ({ channel: "whatsapp", id: "1" }),
  // Without its flag the SMS area only offers early access; sms.test.ts opens its screens.
  "settings/sms": () => ({ phoneNumberId: "unknown" }),
  "settings/teams/chatting": () => ({ teamId: "1" }),
  "settings/teams/ticketing": () => ({ teamId: TeamId.Returns }),
  "settings/whatsapp/*": () => ({ "*": "numbers" }),
  "settings/twilio/*": () => ({ "*": "numbers" }),
  "settings/teammates": () => ({ id: idFrom("account Tom.Becker@birchandbloom.example") }),
  "settings/teammates/:accountId": () => ({ accountId: "me", section: "ticket-settings" }),
  "ai-agents/:agentId": () => ({ agentId: idFrom("AI agent Fern"), "*": "" }),
  "ai-agents/:agentId/knowledge/websites": website,
  "ai-agents/:agentId/knowledge/files": file,
  "ai-agents/:agentId/knowledge/articles": article,
  "ai-agents/:agentId/knowledge/faq": () => ({ id: idFrom("source opening hours") }),
  "ai-agents/copilot/knowledge/websites": website,
  "ai-agents/copilot/knowledge/files": file,
  "ai-agents/copilot/knowledge/articles": article,
  "team/mirrowes/*": () => ({ "*": `dashboard/${idFrom("mirrowe Opening hours")}` }),
  "team/ai-agents/*": () => ({ "*": "" }),
  "team/teammates/*": () => ({ "*": "" }),
  "team/teams/*": () => ({ "*": "chatting/0" }),
  async "inbox/tickets"(sandbox) {
    const ticket = await sandbox.startTicket({
      from: "ada@example.com",
      subject: "Invoice",
      text: "May I have a copy?",
    });
    return { view: "all", ticketId: ticket.ticket_id };
  },
};

/** Routes that can't simply be opened, each with the test that covers it instead. */
export const COVERED_ELSEWHERE: Record<string, string> = {
  "*": "is an error page: recovery.test.ts",
  "auth/callback": "needs a sign-in in progress: sign-in.test.ts",
  "auth/error": "starts a new sign-in: sign-in.test.ts",
  "auth/signout": "ends the session: sign-in.test.ts",
  "auth/app-callback": "needs a desktop sign-in in progress: desktop/desktop.test.ts",
  "auth/app-launch": "leaves for the desktop application: desktop/desktop.test.ts",
};
