import { SystemMessageType } from "@/services/agent-chat/chat.types";
import { type Customer, CustomerStatus } from "@/services/agent-chat/customer.types";
import type { Greeting } from "@/services/configuration/greetings/greetings.types";
import type { Backend } from "../../core/backend";
import { found } from "../../core/service-error";
import { replyAsAiAgent, welcomeAsAiAgent } from "../ai-agents/ai-replies";
import { isStaffed } from "../chats/assignment";
import { type EventDraft, systemMessage } from "../chats/events";
import { findChatOfCustomer, type StoredChat } from "../chats/stored-chat";
import { type Opening, startChat } from "../chats/threads";
import { chooseAssignment } from "../customer-page/widget-settings";
import type { GreetingDisplay } from "./campaigns.state";
import { matchesGreeting } from "./match-greeting";
import { listGreetings } from "./stored-greetings";

interface Shown {
  greeting: Greeting;
  display: GreetingDisplay;
  visitStartedAt: string | undefined;
}

/** What each visitor has been shown, oldest first. It is forgotten with the visitor. */
const shownTo = new WeakMap<Customer, Shown[]>();

export const findOpenGreeting = (visitor: Customer): Shown | undefined =>
  visitor.state === CustomerStatus.Invited ? shownTo.get(visitor)?.at(-1) : undefined;

function setState({ pushes }: Backend, visitor: Customer, state: CustomerStatus): void {
  visitor.state = state;
  pushes.send("customer_updated", { id: visitor.id, state });
}

function isRunning(backend: Backend, greeting: Greeting): boolean {
  const { active, active_from, group, properties } = greeting;
  if (!active || Date.parse(active_from ?? "") > Date.now()) return false;
  if (properties.is_ai_campaign === "1") return findAiAgent(backend, greeting) !== undefined;
  return properties.trigger_when_offline === "1" || isStaffed(backend, [group]);
}

/**
 * The greeting on a visitor's screen. While there is none, the newest one that fits is shown and counted: a recurring
 * one once a visit, an announcement once ever, and no more in a visit than the account allows.
 */
export function showGreeting(
  backend: Backend,
  visitor: Customer,
  { isLeaving = false, isReported = true } = {},
): Greeting | undefined {
  const { workspace } = backend;
  if (!visitor.online || findChatOfCustomer(workspace, visitor.id)) return undefined;
  const open = findOpenGreeting(visitor);
  if (open) return open.greeting;

  const shown = shownTo.get(visitor) ?? [];
  const visitStartedAt = visitor.visit?.started_at;
  const ofVisit = shown.filter((earlier) => earlier.visitStartedAt === visitStartedAt);
  if (ofVisit.length >= Number(workspace.licenseProperties.smart_actions?.greeting_max_invites ?? 1)) return undefined;
  const greeting = listGreetings(workspace).findLast(
    (candidate) =>
      !(candidate.type === "announcement" ? shown : ofVisit).some((earlier) => earlier.greeting === candidate) &&
      matchesGreeting(candidate, visitor, isLeaving) &&
      isRunning(backend, candidate),
  );
  if (!greeting) return undefined;

  const countryCode = visitor.visit?.geolocation?.country_code;
  const display = { greetingId: greeting.id, at: new Date().toISOString(), countryCode };
  if (isReported) {
    workspace.greetingDisplays.push(display);
    // Reports compare the two.
    workspace.siteVisits.push({ at: Date.parse(display.at), visitorId: visitor.id, steps: ["visit", "greeting"] });
  }
  shownTo.set(visitor, [...shown, { greeting, display, visitStartedAt }]);
  count(visitor, "greetings_shown_count");
  setState(backend, visitor, CustomerStatus.Invited);
  return greeting;
}

function count(visitor: Customer, name: "greetings_shown_count" | "greetings_accepted_count"): void {
  visitor.statistics = { ...visitor.statistics, [name]: (visitor.statistics?.[name] ?? 0) + 1 };
}

export function closeGreeting(backend: Backend, visitor: Customer): void {
  if (findOpenGreeting(visitor)) setState(backend, visitor, CustomerStatus.Browsing);
}

/** The visitor has left the greeting's page with a reply to it that isn't sent yet. */
export function reopenGreeting(backend: Backend, visitor: Customer): void {
  const { display, visitStartedAt } = shownTo.get(visitor)?.at(-1) ?? {};
  const isOfVisit = display && visitStartedAt === visitor.visit?.started_at;
  if (isOfVisit && !findChatOfCustomer(backend.workspace, visitor.id))
    setState(backend, visitor, CustomerStatus.Invited);
}

/** What the visitor has replied to. Only teammates need it in the chat, since the widget goes on showing it. */
function toOpeningLine({ rich_message, properties }: Greeting): EventDraft {
  const { title, subtitle } = rich_message?.elements[0] ?? { title: properties["greeting-message_text"] };
  const text = [title, subtitle].filter(Boolean).join("\n");
  return systemMessage({ type: SystemMessageType.AutomationBotTextMessage, text, visibility: "agents" });
}

const createMessage = ({ id }: Customer, text: string): EventDraft => ({
  type: "message",
  text,
  author_id: id,
  visibility: "all",
});

/** The visitor presses a button of the open greeting, or writes below it. Returns the chat that a message starts. */
export function respondToGreeting(
  backend: Backend,
  visitor: Customer,
  response: { postback_id: string } | { text: string },
  opening: Partial<Opening> = {},
): StoredChat | undefined {
  const { greeting, display } = found(findOpenGreeting(visitor), "Greeting");
  const buttons = greeting.rich_message?.elements[0]?.buttons ?? [];
  const { type, value } =
    "text" in response
      ? { type: "message", value: response.text }
      : found(
          buttons.find(({ postback_id }) => postback_id === response.postback_id),
          "Button",
        );
  // A code is copied while the greeting stays on screen, where the visitor may still write.
  if (type !== "copy") closeGreeting(backend, visitor);
  if (type === "cancel" || type === "postback") return undefined;
  if (!display.interaction) count(visitor, "greetings_accepted_count");
  display.interaction = type;
  if (type !== "message") return undefined;

  const teamIds = opening.teamIds ?? [greeting.group];
  const botId = greeting.properties.is_ai_campaign === "1" && findAiAgent(backend, greeting)?.platform_bot_id;
  const chat = startChat(backend, visitor, {
    assignment: botId ? { agentId: botId } : chooseAssignment(backend, teamIds[0] ?? greeting.group),
    teamIds,
    ...opening,
    events: [toOpeningLine(greeting), ...(opening.events ?? [createMessage(visitor, value)])],
  });
  const { properties, id } = chat.thread;
  // Reports credit the chat, and any order that follows it, to the greeting.
  properties.routing = { ...properties.routing, greeting_id: greeting.id };
  display.threadId = id;
  if (value) replyAsAiAgent(backend, chat, value);
  else welcomeAsAiAgent(backend, chat);
  return chat;
}

const findAiAgent = ({ workspace }: Backend, { group }: Greeting) =>
  workspace.aiAgents.find(({ enabled, teams }) => enabled && teams.includes(group));
