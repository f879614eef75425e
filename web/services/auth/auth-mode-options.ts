import type { SsoClient } from "./sso-client.instance";
import type { RedirectStorage, TokenStorage } from "./token-storage.instance";

export interface AuthModeOptions {
  tokenStorage: TokenStorage;
  redirectStorage: RedirectStorage;
  ssoClient: SsoClient;
  clientId: string;
  serverUrl: string;
  /** Where the accounts service returns to after a sign-in of this page. */
  redirectUri: string;
}
