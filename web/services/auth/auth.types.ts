export interface AuthTokens {
  access: string;
  /** Null in an impersonation session. */
  refresh: string | null;
  /** Lifetime of the access token in seconds. */
  expiresIn: number;
  /** When the tokens were stored, in milliseconds since the epoch. */
  tokenTimestamp: number;
  /** Names the sign-in that these tokens come from, however often they have been refreshed since. */
  signIn?: string;
}

export const AuthMode = { Normal: "normal", Impersonation: "impersonation" } as const;
export type AuthMode = (typeof AuthMode)[keyof typeof AuthMode];

/** What a session may use; impersonated sessions are denied most of it. */
export interface AuthCapabilities {
  supportsWebSockets: boolean;
  shouldShowGhostLoginAlert: boolean;
  supportsWidgetTab: boolean;
  supportsFullscreenWidget: boolean;
  supportsSettingsWidget: boolean;
  supportsProductTours: boolean;
  supportsAnalytics: boolean;
}

export type TrackingParams = Record<string, unknown>;

export interface AuthenticateOptions {
  /** Where the page continues after the sign-in. */
  currentPath: string;
  trackingParams?: TrackingParams;
}

export interface AuthenticationUrlOptions extends Partial<AuthenticateOptions> {
  organizationId?: string;
}

export type AuthenticateResult =
  { result: "authenticated"; authorizeUrl: null } | { result: "redirect"; authorizeUrl: string };

export interface AuthService {
  authenticate: (options: AuthenticateOptions) => Promise<AuthenticateResult>;
  /** Completes a sign-in that redirected back here. Returns the path to continue at, or null if none is pending. */
  completeAuthentication: () => Promise<string | null>;
  generateAuthenticationUrl: (options?: AuthenticationUrlOptions) => string;
  logout: () => Promise<void>;
  clearTokens: () => void;
  getAccessToken: () => Promise<string | null>;
  refreshToken: () => Promise<string | null>;
  getCapabilities: () => AuthCapabilities;
  /** What the desktop application opens in the system browser; empty when the session can't sign in there. */
  getAppAuthenticationUrl: (options?: { trackingParams?: TrackingParams }) => string;
  completeAppAuthentication: (code: string) => Promise<string | null>;
}
