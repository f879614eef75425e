import { minBy } from "es-toolkit";
import { config } from "@/foundation/config/sandbox.json";
import { MS_PER_MINUTE } from "@/foundation/format/milliseconds";
import type { ChatUser } from "@/services/agent-chat/chat.types";
import type { Customer } from "@/services/agent-chat/customer.types";
import type { GroupAgentPriority } from "@/services/configuration/configuration.types";
import type { ChatForm } from "@/services/configuration/forms/forms.types";
import { isManualRoutingGroup } from "@/services/configuration/properties/manual-routing";
import {
  CorePropertyName,
  DEFAULT_NO_RESPONSE_MINUTES,
  PrivacyNoticePropertyName,
  GroupChatsPropertyName as TeamProperty,
} from "@/services/configuration/properties/property-names";
import { isCoveredBy } from "@/services/configuration/trusted-domains/is-covered-by";
import type { Backend } from "../../core/backend";
import type { Workspace } from "../../core/workspace";
import { countActiveChats, findFreeAgent, getTeamMemberIds, isStaffed } from "../chats/assignment";
import { findCustomer, type StoredChat } from "../chats/stored-chat";
import type { Assignment } from "../chats/threads";
import { findChatForm, getWidgetTexts, type StoredFormType } from "../forms/forms.state";
import { routeChat } from "../routing/route-chat";
import { getJobTitle, toChatUser } from "../team/teammates";
import type { WidgetChatUser, WidgetSettings } from "./widget-session.types";

/** How long after a chat has ended its customer is still asked for the post-chat form. */
const POSTCHAT_PERIOD = 30 * MS_PER_MINUTE;

export const getTeamProperties = ({ teamProperties }: Workspace, teamId: number, namespace = "chats") =>
  teamProperties.get(teamId)?.[namespace] ?? {};

export const hasManualRouting = (workspace: Workspace, teamId: number): boolean =>
  isManualRoutingGroup(
    { chats: getTeamProperties(workspace, teamId) },
    { chats: workspace.licenseProperties.chats ?? {} },
  );

/** Returns the team for the page that the visitor is on; null if a rule hides the widget there. */
export function routeVisitor(workspace: Workspace, { visit }: Customer): number | null {
  const url = visit?.last_pages?.at(-1)?.url ?? "";
  return routeChat(workspace, { channel: "website-widget", url, countryCode: visit?.geolocation?.country_code });
}

/** Whether the visitor's page may host the widget. Any may, until a domain has been trusted. */
export function isOnTrustedPage({ trustedDomains }: Workspace, { visit }: Customer): boolean {
  const url = visit?.last_pages?.at(-1)?.url ?? "";
  return trustedDomains.length === 0 || (URL.canParse(url) && isCoveredBy(trustedDomains, new URL(url).hostname));
}

/** A continuous chat always shows its earlier threads. */
export const showsHistory = ({ licenseProperties: { core } }: Workspace): boolean =>
  [CorePropertyName.CONTINUOUS_CHAT_WIDGET_ENABLED, CorePropertyName.CUSTOMER_HISTORY_ENABLED].some(
    (name) => core?.[name] === "1",
  );

/** Who answers the team's new chats: an AI agent that comes first, else a free teammate, else an AI agent as backup. */
function findResponder(backend: Backend, teamId: number): string | undefined {
  const { aiAgents, teams } = backend.workspace;
  const priorities = teams.find(({ id }) => id === teamId)?.agent_priorities ?? {};
  const loads = countActiveChats(backend.workspace);
  /** Of several, the one with the fewest chats. */
  const findBot = (...wanted: (GroupAgentPriority | undefined)[]) =>
    minBy(
      aiAgents.filter(({ enabled, platform_bot_id }) => enabled && wanted.includes(priorities[platform_bot_id])),
      ({ platform_bot_id }) => loads.get(platform_bot_id) ?? 0,
    )?.platform_bot_id;
  return findBot("first") ?? findFreeAgent(backend, [teamId]) ?? findBot("normal", "last");
}

/** A team stays online while all of its teammates have as many chats as they may. */
const isOnline = (backend: Backend, teamId: number): boolean =>
  isStaffed(backend, [teamId]) || findResponder(backend, teamId) !== undefined;

/** While nobody is online, a chat waits unassigned. While all are busy, or with manual routing, it waits in the queue. */
export function chooseAssignment(backend: Backend, teamId: number): Assignment {
  if (!isOnline(backend, teamId)) return "none";
  const agentId = findResponder(backend, teamId);
  return agentId && !hasManualRouting(backend.workspace, teamId) ? { agentId } : "queue";
}

function findPublishedForm(workspace: Workspace, type: StoredFormType, teamId: number): ChatForm | undefined {
  const form = findChatForm(workspace, type, teamId);
  return form?.enabled ? form : undefined;
}

export const withJobTitle = (workspace: Workspace, user: ChatUser): WidgetChatUser => ({
  ...user,
  jobTitle: getJobTitle(workspace, user.id),
});

export function getWidgetSettings(backend: Backend, teamId: number): WidgetSettings {
  const { workspace } = backend;
  const properties = getTeamProperties(workspace, teamId);
  const privacy = getTeamProperties(workspace, teamId, config.clientIds["agent-app"]);
  const notice = privacy[PrivacyNoticePropertyName.ENABLED] === true && privacy[PrivacyNoticePropertyName.TEXT];
  const responderId = findResponder(backend, teamId);
  const greeterId = responderId ?? getTeamMemberIds(workspace, [teamId])[0];
  return {
    teamId,
    isOnline: isOnline(backend, teamId),
    isContinuous: workspace.licenseProperties.core?.[CorePropertyName.CONTINUOUS_CHAT_WIDGET_ENABLED] === "1",
    prechatForm: findPublishedForm(workspace, "prechat", teamId),
    showsPrechatAfterGreeting: properties[TeamProperty.PRECHAT_FORM_AFTER_CAMPAIGN] !== false,
    offlineForm: properties[TeamProperty.OFFLINE_FORM_HIDDEN] ? undefined : findChatForm(workspace, "offline", teamId),
    privacyNotice: typeof notice === "string" ? notice : undefined,
    texts: getWidgetTexts(workspace, teamId),
    greeter: greeterId === undefined ? undefined : withJobTitle(workspace, toChatUser(workspace, greeterId, "all")),
  };
}

/** The post-chat form once an agent's chat has ended, or the no-response form once the team's time is up. */
export function findDueForm(workspace: Workspace, chat: StoredChat, teamId: number): ChatForm | undefined {
  const { active, events, created_at, user_ids } = chat.thread;
  const customerId = findCustomer(chat)?.id;
  const type = active ? "ask_for_email" : "postchat";
  if (events.some((event) => event.type === "filled_form" && event.form_type === type)) return undefined;

  if (!active) {
    const isRecent = Date.now() - Date.parse(events.at(-1)?.created_at ?? created_at) < POSTCHAT_PERIOD;
    const hadAgent = user_ids.some((id) => id !== customerId);
    return isRecent && hadAgent ? findPublishedForm(workspace, type, teamId) : undefined;
  }
  const properties = getTeamProperties(workspace, teamId);
  const minutes = Number(properties[TeamProperty.NO_RESPONSE_FORM_TIMEOUT] ?? DEFAULT_NO_RESPONSE_MINUTES);
  const hasReply = events.some(
    ({ author_id, visibility }) => author_id && author_id !== customerId && visibility !== "agents",
  );
  const isLate = !hasReply && Date.now() - Date.parse(created_at) >= minutes * MS_PER_MINUTE;
  return isLate && properties[TeamProperty.NO_RESPONSE_FORM_ENABLED] && !hasManualRouting(workspace, teamId)
    ? findChatForm(workspace, type, teamId)
    : undefined;
}
