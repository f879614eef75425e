/**
 * Describes the data exchanged with the workflow services: workflows with their tasks, runs and
 * summaries, and the items of the catalogue. Fixed sets of values are `as const` objects, and this
 * helper derives the union of an object's values, so that a new entry widens the type without a
 * second edit.
 */
type ValueOf<Table> = Table[keyof Table];

export const WorkflowApp = {
  Accounts: "accounts",
  GitHub: "github",
  Netlify: "netlify",
  Vercel: "vercel",
  PlanetScale: "planetscale",
  Neon: "neon",
  Mailchimp: "mailchimp",
  Shopify: "shopify",
  HubSpot: "hubspot",
  BigCommerce: "bigcommerce",
  OpenAI: "openai",
  Ruxo: "ruxo",
  Quintaro: "ruxo-quintaro",
  Fernholt: "ruxo-fernholt",
  Salesforce: "salesforce",
  Klaviyo: "klaviyo",
  Slack: "slack",
} as const;
/**
 * The ids the services use, such as `ruxo-fernholt`, not the property names.
 */
export type WorkflowApp = ValueOf<typeof WorkflowApp>;

/**
 * Keyed by the property names of `WorkflowApp`, not by its values: look up `Fernholt`, not
 * `ruxo-fernholt`. The `Record` type makes a missing app a compile error.
 */
export const workflowAppNames: Record<keyof typeof WorkflowApp, string> = {
  Accounts: "Accounts",
  GitHub: "Github",
  Netlify: "Netlify",
  Vercel: "Vercel",
  PlanetScale: "Planetscale",
  Neon: "Neon",
  Mailchimp: "Mailchimp",
  Shopify: "Shopify",
  HubSpot: "Hubspot",
  BigCommerce: "BigCommerce",
  OpenAI: "OpenAI",
  Ruxo: "Ruxo",
  Quintaro: "Quintaro",
  Fernholt: "Fernholt",
  Salesforce: "Salesforce",
  Klaviyo: "Klaviyo",
  Slack: "Slack",
};

/** `AiAgent` marks a custom skill of an AI agent; all others are workspace skills. */
export const WorkflowTriggerType = {
  ManualOnly: "manual_only",
  AiAgent: "ai_agent",
  Recurring: "recurring",
  OneTime: "one_time",
  WebhookManual: "webhook_manual",
  Webhook: "webhook",
} as const;
export type WorkflowTriggerType = ValueOf<typeof WorkflowTriggerType>;

/**
 * `TICKET_SKILL_TRIGGER` combines the ticket scope with `ManualOnly`.
 */
export const WorkflowExecutionScope = {
  ForSelectedChat: "for_selected_chat",
  ForSelectedTicket: "for_selected_ticket",
} as const;
export type WorkflowExecutionScope = ValueOf<typeof WorkflowExecutionScope>;

export const WorkflowInactivityReason = {
  OwnerRemoved: "owner_removed",
  MissingCredentials: "missing_credentials",
} as const;
export type WorkflowInactivityReason = ValueOf<typeof WorkflowInactivityReason>;

/**
 * The state of a whole run, in lower case. The states of its steps are in upper case, so the two
 * sets can't be compared directly.
 */
export const WorkflowExecutionStatus = { Succeeded: "succeeded", Failed: "failed", Pending: "pending" } as const;
export type WorkflowExecutionStatus = ValueOf<typeof WorkflowExecutionStatus>;

/** @public */
export const WorkflowRunStatus = { Completed: "COMPLETED", Failed: "FAILED", Running: "RUNNING" } as const;

/**
 * The plural of the two error states differs between property and value: `CompletedWithError` is
 * `COMPLETED_WITH_ERRORS`, but `FailedWithTerminalErrors` is `FAILED_WITH_TERMINAL_ERROR`.
 */
export const WorkflowTaskStatus = {
  Completed: "COMPLETED",
  CompletedWithError: "COMPLETED_WITH_ERRORS",
  Failed: "FAILED",
  FailedWithTerminalErrors: "FAILED_WITH_TERMINAL_ERROR",
  Scheduled: "SCHEDULED",
  TimedOut: "TIMED_OUT",
  InProgress: "IN_PROGRESS",
  Skipped: "SKIPPED",
  Canceled: "CANCELED",
  NotExecuted: "NOT_EXECUTED",
} as const;
export type WorkflowTaskStatus = ValueOf<typeof WorkflowTaskStatus>;

/**
 * `toSkillTasks` makes tasks of the `Simple` type alone.
 */
export const WorkflowTaskType = {
  Http: "HTTP",
  Simple: "SIMPLE",
  Switch: "SWITCH",
  ForkJoin: "FORK_JOIN",
  Terminate: "TERMINATE",
  Join: "JOIN",
} as const;
export type WorkflowTaskType = ValueOf<typeof WorkflowTaskType>;

/** @public */
export const WorkflowTemplateCategory = {
  NotificationAndAlerts: "Notifications & alerts",
  SalesManagement: "Sales management",
  LeadCollection: "Lead collection",
  ChatManagement: "Chat management",
  TicketManagement: "Ticket management",
  CustomerExperience: "Customer experience",
} as const;

/**
 * `CredentialType` is the union of these values.
 */
export const WorkflowCredentialAuthType = {
  General: "general",
  ApiKey: "api_key",
  BasicAuth: "basic_auth",
  OAuth2: "oauth2",
  RuxoAuth: "ruxo_auth",
} as const;

/** The `source.type` of a workflow that was created from a built-in template. */
export const DEFAULT_TEMPLATE_SOURCE = "default_workflow_template";

export interface WorkflowTask {
  /** The task's key in the catalogue. */
  name: string;
  /** Unique within the workflow. */
  taskReferenceName: string;
  type: WorkflowTaskType;
  /**
   * An action's parameters sit one level down, under `params`.
   */
  inputParameters?: { params?: Record<string, unknown> };
}

export interface Workflow {
  id: string;
  name: string;
  description?: string;
  revision?: number;
  /**
   * Separate from `draft`: `toggleWorkflowActivation` patches this flag and leaves the other as it
   * is.
   */
  active: boolean;
  draft: boolean;
  /** Links a published workflow and its unpublished edit, in both directions. */
  related_workflow_id?: string | null;
  trigger: {
    type: WorkflowTriggerType;
    execution_scope?: WorkflowExecutionScope;
    ai_agent_id?: string;
    /** The catalogue's trigger, of a skill that starts by itself. */
    item_key?: string;
  };
  /**
   * An open string, so a value such as `builder` isn't checked by the compiler.
   */
  source: { type: string };
  created_at: string;
  updated_at: string;
  created_by: string;
  /**
   * `completed` can also sort a list, as `executions.completed`.
   */
  executions: { completed: number; failed: number };
  inactivity_reason?: WorkflowInactivityReason;
  definition: { tasks: WorkflowTask[] };
}

/**
 * The id, timestamps and counts are left out, and so is `active`: activation takes a call of its
 * own once the workflow exists.
 */
export type NewWorkflow = Pick<Workflow, "name" | "trigger" | "source" | "definition"> &
  Partial<Pick<Workflow, "draft">>;

/** The workflow that a conversation with the skill builder has planned. */
export interface SkillDraft {
  /**
   * `createWorkflow` tells a draft from a `NewWorkflow` by the presence of this property, so the
   * other type must not gain one of the same name.
   */
  session_id: string;
  /** Saves it without activating it. */
  draft: boolean;
}

export interface WorkflowsPage<Item> {
  data: Item[];
  /**
   * `total_pages` ends the paging: loading all pages stops there, and an infinite list offers no
   * next page once `current_page` reaches it.
   */
  pagination: { current_page: number; total_pages: number; total: number };
}

export interface WorkflowsSummary {
  published: number;
  drafts: number;
}

export interface ChatSkillsSummary {
  /** By AI agent ID. */
  chat_skills: Record<string, { total: number; active: number }>;
}

/**
 * A step's name is in `referenceTaskName` here, whereas a `WorkflowTask` has `taskReferenceName`.
 */
export interface WorkflowExecution {
  id: string;
  status: WorkflowExecutionStatus;
  /** The last entry of a step is its current state. */
  data: { tasks: { referenceTaskName: string; status: WorkflowTaskStatus }[] };
}

/** A trigger or task of the catalogue. */
export interface SpecificationItem {
  name: string;
  /**
   * Also serves as the type of the catalogue's `kind` filter.
   */
  kind: "trigger" | "task";
  customization: { displayName: string; description?: string; shortDescription?: string; provider: WorkflowApp };
}
