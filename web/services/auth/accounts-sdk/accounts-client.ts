import { type AccountsSdk, createAccountsSdk } from "./accounts-sdk";
import { createCodeVerifier } from "./pkce";

interface AccountsClientOptions {
  clientId: string;
  serverUrl: string;
  redirectUri: string;
  /** For a sign-in whose transaction is stored elsewhere. */
  codeVerifier?: string;
  state?: string;
}

/** Configures the accounts client for this application: authorization code flow with PKCE. */
export function createAccountsClient({
  clientId,
  serverUrl,
  redirectUri,
  codeVerifier = createCodeVerifier(),
  state,
}: AccountsClientOptions): AccountsSdk {
  return createAccountsSdk({
    client_id: clientId,
    server_url: serverUrl,
    redirect_uri: redirectUri,
    response_type: "code",
    state,
    pkce: { enabled: true, code_verifier: codeVerifier, code_verifier_length: 96, code_challenge_method: "S256" },
    transaction: { namespace: "ruxo.accounts.sdk.pkce", force_local_storage: true },
  });
}
