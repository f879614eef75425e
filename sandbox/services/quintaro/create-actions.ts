/*
 * Gathers the actions of the chat, configuration and report modules into three tables, from which
 * the service builds its routes. Each factory receives the same state object, so what one action
 * changes there the others see. Both property modules export a factory of the same name, which is
 * why the one for chats is imported under another.
 */
import type { State } from "../../workspace/state";
import type { Actions } from "./actions";
import { createArchiveActions } from "./agent-chat/archive-actions";
import { createAssignmentActions } from "./agent-chat/assignment-actions";
import { createChatListActions } from "./agent-chat/chat-lists";
import { createCustomerActions } from "./agent-chat/customer-actions";
import { createEventActions } from "./agent-chat/event-actions";
import { createPropertyActions as createChatPropertyActions } from "./agent-chat/property-actions";
import { createStatusActions } from "./agent-chat/status-actions";
import { createAgentActions } from "./configuration/agent-actions";
import { createBanActions } from "./configuration/ban-actions";
import { createBotActions } from "./configuration/bot-actions";
import { createCannedResponseActions } from "./configuration/canned-response-actions";
import { createGreetingActions } from "./configuration/greeting-actions";
import { createGroupActions } from "./configuration/group-actions";
import { createPropertyActions } from "./configuration/property-actions";
import { createTagActions } from "./configuration/tag-actions";
import { createCampaignReports } from "./reports/campaign-reports";
import { createChatReports } from "./reports/chat-reports";
import { createDashboard } from "./reports/dashboard";
import { createPulse } from "./reports/pulse";
import { createSalesReports } from "./reports/sales-reports";

/**
 * The three tables stay apart, so the same action name may occur in more than one of them without
 * a clash.
 */
export interface QuintaroActions {
  /** Over HTTP and over the socket. */
  agentChat: Actions;
  configuration: Actions;
  /** By area and name, as their addresses have them. */
  reports: Actions;
}

/**
 * Within a table the later spread wins: if two modules offered an action of the same name, the
 * earlier one would vanish without an error. Check for that before adding or renaming one.
 */
export const createQuintaroActions = (state: State): QuintaroActions => ({
  agentChat: {
    ...createChatListActions(state),
    ...createArchiveActions(state),
    ...createAssignmentActions(state),
    ...createEventActions(state),
    ...createChatPropertyActions(state),
    ...createCustomerActions(state),
    ...createStatusActions(state),
  },
  configuration: {
    ...createAgentActions(state),
    ...createBotActions(state),
    ...createGroupActions(state),
    ...createTagActions(state),
    ...createCannedResponseActions(state),
    ...createGreetingActions(state),
    ...createBanActions(state),
    ...createPropertyActions(state),
    // Reads the workspace on each call, so that a product source set after start-up is the one
    // returned.
    get_product_source: () => state.workspace.productSource,
  },
  reports: {
    ...createChatReports(state),
    ...createSalesReports(state),
    ...createCampaignReports(state),
    ...createDashboard(state),
    ...createPulse(state),
  },
});
