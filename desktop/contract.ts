/** Requests from the page to the desktop host; each gets a response. */
export const DesktopIpcChannel = {
  OpenBrowserWindow: "open-browser-window",
  ChangeTheme: "change-theme",
  RestartApplication: "restart-application",
  ReportUpdateButtonShown: "report-update-button-shown",
  InitializeAnalytics: "initialize-analytics",
  DisableAnalytics: "disable-analytics",
  IdentifyErrorMonitoringUser: "identify-error-monitoring-user",
  GetUpdateStatus: "get-update-status",
  GetAnalyticsContext: "get-analytics-context",
  UpdateBadge: "update-badge",
  RefreshApplication: "refresh-application",
  ShowWindow: "show-window",
  GetPendingUniversalLink: "get-pending-universal-link",
  UpdateRoutingStatus: "update-routing-status",
  UpdateTicketAutoAssignment: "update-ticket-auto-assignment",
} as const;

/** One-way events from the host to the page. */
export const DesktopIpcEvent = {
  AutoAwayStatusChanged: "auto-away-status-changed",
  NavigateTo: "navigate-to",
  UpdateReadyToInstall: "update-ready-to-install",
  RefreshApplication: "refresh-application",
  SetRoutingStatusRequested: "set-routing-status-requested",
  SetTicketAutoAssignmentRequested: "set-ticket-auto-assignment-requested",
} as const;

/** Sent by the bridge script itself, before the context menu that it refers to. */
export const IMAGE_TARGET_NOTICE = "context-menu:image-target";

export const HOST_ENVIRONMENTS = ["labs", "staging", "production"] as const;
export type HostEnvironment = (typeof HOST_ENVIRONMENTS)[number];

export type HostTheme = "light" | "dark";
export type AutoAwayStatus = "away" | "available";

export interface ImageTarget {
  src: string;
  fullSizeSrc: string;
}

export interface TrayRoutingStatus {
  /** The agent's e-mail in lower case; null for nobody. */
  agentId: string | null;
  status: string | null;
  canChangeStatus: boolean;
}

export interface TrayTicketAutoAssignment {
  agentId: string | null;
  enabled: boolean | null;
  canChange: boolean;
}

export interface Badge {
  /** 0 for nothing unread, -1 for unread activity without a number. */
  count: number;
  /** The badge as a PNG data URL, for systems whose taskbar shows an image. */
  image?: string;
}

export interface UpdateStatus {
  updateAvailable: boolean;
  updateDownloaded: boolean;
}

export type AnalyticsProperties = Record<string, unknown>;

export interface DesktopAnalyticsOptions {
  authCapabilities?: { supportsAnalytics: boolean };
  userProperties?: AnalyticsProperties;
  organizationProperties?: AnalyticsProperties;
}

export interface AnalyticsContext {
  deviceId: string;
  appVersion: string;
}

export interface MonitoredUser {
  id?: string;
  email?: string;
  [property: string]: unknown;
}

interface Request<Payload, ResponseBody> {
  payload: Payload;
  response: ResponseBody;
}

export interface DesktopRequests {
  [DesktopIpcChannel.OpenBrowserWindow]: Request<string, void>;
  [DesktopIpcChannel.ChangeTheme]: Request<HostTheme, void>;
  [DesktopIpcChannel.RestartApplication]: Request<void, void>;
  [DesktopIpcChannel.ReportUpdateButtonShown]: Request<void, void>;
  [DesktopIpcChannel.InitializeAnalytics]: Request<DesktopAnalyticsOptions, void>;
  [DesktopIpcChannel.DisableAnalytics]: Request<{ reason: string }, void>;
  [DesktopIpcChannel.IdentifyErrorMonitoringUser]: Request<{ user?: MonitoredUser }, void>;
  [DesktopIpcChannel.GetUpdateStatus]: Request<void, UpdateStatus>;
  [DesktopIpcChannel.GetAnalyticsContext]: Request<void, AnalyticsContext>;
  [DesktopIpcChannel.UpdateBadge]: Request<Badge, void>;
  [DesktopIpcChannel.RefreshApplication]: Request<void, void>;
  [DesktopIpcChannel.ShowWindow]: Request<void, void>;
  [DesktopIpcChannel.GetPendingUniversalLink]: Request<void, string | null>;
  [DesktopIpcChannel.UpdateRoutingStatus]: Request<TrayRoutingStatus, void>;
  [DesktopIpcChannel.UpdateTicketAutoAssignment]: Request<TrayTicketAutoAssignment, void>;
}

export interface DesktopEvents {
  [DesktopIpcEvent.AutoAwayStatusChanged]: { status: AutoAwayStatus };
  [DesktopIpcEvent.NavigateTo]: { path: string };
  [DesktopIpcEvent.UpdateReadyToInstall]: undefined;
  [DesktopIpcEvent.RefreshApplication]: undefined;
  [DesktopIpcEvent.SetRoutingStatusRequested]: { status: "accepting_chats" | "not_accepting_chats" };
  [DesktopIpcEvent.SetTicketAutoAssignmentRequested]: { enabled: boolean };
}

/** The one object that the page gets from the host. */
export interface HostBridge {
  readonly appEnv: HostEnvironment;
  /** In a development run, the origin of the sandbox, which then has all services of the environment. */
  readonly sandboxOrigin?: string;
  readonly sendRequest: <Channel extends keyof DesktopRequests>(
    channel: Channel,
    payload?: DesktopRequests[Channel]["payload"],
  ) => Promise<DesktopRequests[Channel]["response"]>;
  /** Returns a function that removes this listener. */
  readonly onEvent: <Channel extends keyof DesktopEvents>(
    channel: Channel,
    listener: (payload: DesktopEvents[Channel]) => void,
  ) => () => void;
}
