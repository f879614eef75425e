/*
 * Describes the configuration service's records of teammates, bots and teams, along with the fixed
 * strings that they may hold. Each set of strings is a constant object with a union type of the
 * same name, so code can write `Weekday.Monday` while the data stays "monday". The sets ending in
 * `Field` name optional properties of the records. Membership shows on both sides: teammates and
 * bots list their teams with a priority, and a team maps agent ids to priorities.
 */
import type { AccountRole } from "../accounts/account-roles";

/** Teammates, bots and teams as the configuration service keeps them. */

export const ConfigurationAgentField = {
  Groups: "groups",
  WorkScheduler: "work_scheduler",
  EmailSubscriptions: "email_subscriptions",
  Notifications: "notifications",
  JobTitle: "job_title",
  Mobile: "mobile",
  MaxChatsCount: "max_chats_count",
  Suspended: "suspended",
  AwaitingApproval: "awaiting_approval",
  LastLogout: "last_logout",
} as const;
export type ConfigurationAgentField = (typeof ConfigurationAgentField)[keyof typeof ConfigurationAgentField];

/**
 * Both the single bot query and the bot lists request all of these through `BOT_FIELDS`, so a name
 * added here is fetched at once and needs a matching property in `BotAgent`.
 */
export const BotAgentField = {
  Groups: "groups",
  WorkScheduler: "work_scheduler",
  JobTitle: "job_title",
  MaxChatsCount: "max_chats_count",
  Timezone: "timezone",
  LoginStatus: "login_status",
  LastLogout: "last_logout",
  DefaultGroupPriority: "default_group_priority",
} as const;
export type BotAgentField = (typeof BotAgentField)[keyof typeof BotAgentField];

export const GroupField = { AgentPriorities: "agent_priorities", RoutingStatus: "routing_status" } as const;
export type GroupField = (typeof GroupField)[keyof typeof GroupField];

/**
 * These values contain spaces: the status "work scheduler" is not the field name "work_scheduler".
 */
export const AgentLoginStatus = {
  AcceptingChats: "accepting chats",
  NotAcceptingChats: "not accepting chats",
  WorkScheduler: "work scheduler",
} as const;
export type AgentLoginStatus = (typeof AgentLoginStatus)[keyof typeof AgentLoginStatus];

export const Weekday = {
  Sunday: "sunday",
  Monday: "monday",
  Tuesday: "tuesday",
  Wednesday: "wednesday",
  Thursday: "thursday",
  Friday: "friday",
  Saturday: "saturday",
} as const;
export type Weekday = (typeof Weekday)[keyof typeof Weekday];

export const AgentNotificationKey = {
  MuteAllSounds: "mute_all_sounds",
  NewVisitor: "new_visitor",
  ReturningVisitor: "returning_visitor",
  IncomingChat: "incoming_chat",
  NewGoal: "new_goal",
  UnassignedChats: "unassigned_chats",
  InactiveNotifications: "inactive_notifications",
  TicketNotifications: "ticket_notifications",
  Ticket: "ticket",
  QueuedVisitor: "queued_visitor",
  UnassignedChatMessages: "unassigned_chat_messages",
  RepeatSoundNotifications: "repeat_sound_notifications",
} as const;
export type AgentNotificationKey = (typeof AgentNotificationKey)[keyof typeof AgentNotificationKey];

export const AgentEmailSubscription = {
  DailySummary: "daily_summary",
  WeeklySummary: "weekly_summary",
  UnassignedChatNotifications: "unassigned_chat_notifications",
} as const;
export type AgentEmailSubscription = (typeof AgentEmailSubscription)[keyof typeof AgentEmailSubscription];

export const GroupAgentPriority = {
  First: "first",
  Normal: "normal",
  Last: "last",
  Supervisor: "supervisor",
} as const;
export type GroupAgentPriority = (typeof GroupAgentPriority)[keyof typeof GroupAgentPriority];

export const GroupRoutingStatus = { Online: "online", Offline: "offline", Away: "away" } as const;
export type GroupRoutingStatus = (typeof GroupRoutingStatus)[keyof typeof GroupRoutingStatus];

export interface GroupMembership {
  /**
   * A number, while `groupQuery` is addressed by the string form, so convert it before touching a
   * team's cache.
   */
  id: number;
  priority: GroupAgentPriority;
}

export interface WorkSchedule {
  timezone: string;
  /**
   * Replaced as one array. A change to a single day must carry the other days too, because an
   * update merges only the top level of a schedule with its defaults.
   */
  schedule: { day: Weekday; enabled: boolean; start: string; end: string }[];
}

/** That of a teammate who has never had working hours. Without a time zone, the service takes its own. */
export const NO_WORK_SCHEDULE: WorkSchedule = { timezone: "", schedule: [] };

/** A teammate who chats. */
export interface ConfigurationAgent {
  /** The e-mail address in lower case. */
  id: string;
  /** The same person's account. */
  account_id: string;
  name: string;
  avatar?: string;
  role: AccountRole;
  login_status: AgentLoginStatus;
  groups?: GroupMembership[];
  work_scheduler?: WorkSchedule;
  email_subscriptions?: AgentEmailSubscription[];
  notifications?: AgentNotificationKey[];
  job_title?: string;
  mobile?: string;
  max_chats_count?: number;
  /**
   * Also kept in the account's product properties. `cacheSuspension` writes both copies, so that
   * they don't drift apart.
   */
  suspended?: boolean;
  awaiting_approval?: boolean;
  last_logout?: string;
}

export interface BotAgent {
  id: string;
  name: string;
  avatar?: string;
  /** The application that owns the bot. */
  owner_client_id: string;
  /**
   * In a batch update, the teams listed here are invalidated along with the bot; without the
   * property, only the bot is.
   */
  groups?: GroupMembership[];
  work_scheduler?: WorkSchedule;
  job_title?: string;
  max_chats_count?: number;
  timezone?: string;
  /**
   * Optional, unlike a teammate's, and one of the fields that a request names.
   */
  login_status?: AgentLoginStatus;
  last_logout?: string;
  default_group_priority?: GroupAgentPriority;
}

export interface ChattingTeam {
  id: number;
  name: string;
  /** The members: agent id to priority. */
  agent_priorities?: Record<string, GroupAgentPriority>;
  routing_status?: GroupRoutingStatus;
  /** The language that its customers see. */
  language_code?: string;
}
