/*
 * Builds authorization URLs for the accounts service and starts the popup, frame and redirect
 * flows with them. Options are merged in three layers: defaults, client, call. Each URL stores an
 * attempt and the page's own query and fragment under its state. When the response returns, that
 * state leads back to both records, and each can be taken once.
 */
import { toMerged } from "es-toolkit";
import { getConfig } from "@/foundation/config/config.instance";
import { joinUrl } from "@/foundation/http/join-url";
import { createFrameFlow } from "./frame-flow";
import { type ChallengeMethod, createCodeChallenge, randomString } from "./pkce";
import { createPopupFlow } from "./popup-flow";
import { formatParams, parseParams } from "./query-params";
import { createRecordStorage } from "./record-storage";
import { createRedirectFlow, type ReturnUrl } from "./redirect-flow";

export interface AccountsSdkOptions {
  client_id: string;
  organization_id: string;
  prompt: string;
  response_type: "token" | "code";
  /** `manual` asks the user to sign in even when the service knows them. */
  popup_flow: "auto" | "manual";
  /** Generated for each authorization URL when empty. */
  state: string;
  /**
   * When false, `verify` returns the stored attempt without comparing states.
   */
  verify_state: boolean;
  verify_callback: boolean;
  scope: string | null;
  /** The current page when empty. */
  redirect_uri: string;
  /**
   * Sent as the parameter `email`.
   */
  email_hint: string | null;
  server_url: string;
  path: string;
  /**
   * Each entry becomes a parameter of its own.
   */
  tracking: Record<string, unknown>;
  transaction: { namespace: string; key_length: number; force_local_storage: boolean };
  pkce: {
    enabled: boolean;
    code_verifier: string;
    /**
     * Counts only when `code_verifier` is empty.
     */
    code_verifier_length: number;
    code_challenge_method: ChallengeMethod;
  };
}

/** Options for one call or client; what is left out keeps its earlier value. */
export type AccountsSdkOverrides = {
  /**
   * Nested groups may be given in part, because `merge` works field by field: a client that sets
   * only `transaction.namespace` keeps the `key_length` of 32.
   */
  [Name in keyof AccountsSdkOptions]?: AccountsSdkOptions[Name] extends Record<string, unknown>
    ? Partial<AccountsSdkOptions[Name]>
    : AccountsSdkOptions[Name];
};

/** One attempt to sign in. */
export interface Transaction {
  state: string;
  /**
   * Empty when the URL carried no challenge.
   */
  code_verifier: string;
}

/**
 * A function, so the configuration is read when a client is created and not while the module
 * loads.
 */
const getDefaults = (): AccountsSdkOptions => ({
  client_id: "",
  organization_id: "",
  prompt: "",
  response_type: "token",
  popup_flow: "auto",
  state: "",
  verify_state: true,
  verify_callback: true,
  scope: null,
  redirect_uri: "",
  email_hint: null,
  server_url: getConfig().auth.serverUrl,
  path: "",
  tracking: {},
  transaction: { namespace: "ruxo.accounts.sdk", key_length: 32, force_local_storage: false },
  pkce: { enabled: true, code_verifier: "", code_verifier_length: 128, code_challenge_method: "S256" },
});

export type AccountsSdk = ReturnType<typeof createAccountsSdk>;

/** Signs a user in at the accounts service: in a popup, in a hidden frame or with the whole page. */
export function createAccountsSdk(clientOptions: AccountsSdkOverrides) {
  if (!clientOptions.client_id) throw new Error("client id not provided");
  const merge = (options: AccountsSdkOptions, changes: AccountsSdkOverrides) =>
    toMerged(options, changes) as AccountsSdkOptions;
  const defaults = merge(getDefaults(), clientOptions);
  // Taken from the client's options, not from a call's, so that saving and taking build the same
  // keys.
  const { namespace, force_local_storage } = defaults.transaction;
  const transaction = createRecordStorage<Transaction>({ forceLocalStorage: force_local_storage });
  const redirectUriParamsPersister = createRecordStorage<ReturnUrl>();

  // Each call stores its records before it returns the URL, because the response can arrive after
  // the page has been left and memory is gone.
  function authorizeURL(changes: AccountsSdkOverrides = {}, flow = ""): string {
    const options = merge(defaults, changes);
    const { pkce, response_type } = options;
    const state = options.state || randomString(options.transaction.key_length);
    const [redirect_uri = "", query = "", fragment = ""] = splitUrl(options.redirect_uri || location.href);
    const hasChallenge = response_type === "code" && pkce.enabled;
    // The challenge belongs to the code flow alone; a token request stores an empty verifier.
    const code_verifier = hasChallenge ? pkce.code_verifier || randomString(pkce.code_verifier_length) : "";

    transaction.save(namespace + state, { state, code_verifier });
    redirectUriParamsPersister.save(`${namespace}redirect_uri_params${state}`, {
      query_params: parseParams(query),
      hash_params: parseParams(fragment),
    });

    const page = options.popup_flow === "manual" ? joinUrl("signin", options.server_url) : options.server_url;
    // The order here is the order in the URL. Tracking entries replace parameters of the same name
    // above them, while those below replace tracking entries.
    const params = {
      client_id: options.client_id,
      organization_id: options.organization_id,
      redirect_uri,
      state,
      response_type,
      scope: options.scope,
      prompt: options.prompt,
      ...options.tracking,
      flow,
      email: options.email_hint,
      ...(hasChallenge && {
        code_challenge: createCodeChallenge(code_verifier, pkce.code_challenge_method),
        code_challenge_method: pkce.code_challenge_method,
      }),
    };
    return `${joinUrl(options.path, page)}?${formatParams(params)}`;
  }

  return {
    authorizeURL,
    popup(changes: AccountsSdkOverrides = {}) {
      // The URL is built in a callback, so a state is generated and stored only when the flow asks
      // for the address.
      return createPopupFlow(merge(defaults, changes).server_url, () => authorizeURL(changes, "button"));
    },
    iframe(changes: AccountsSdkOverrides = {}) {
      const { server_url, client_id, response_type } = merge(defaults, changes);
      return createFrameFlow(server_url, client_id + response_type, () => authorizeURL(changes, "button"));
    },
    redirect(changes: AccountsSdkOverrides = {}) {
      return createRedirectFlow({
        responseType: merge(defaults, changes).response_type,
        getUrl: () => authorizeURL(changes),
        // Must build the same key that `authorizeURL` saved under.
        takeReturnUrl: (state) => redirectUriParamsPersister.take(`${namespace}redirect_uri_params${state}`),
      });
    },
    /** Returns and consumes the transaction that a response belongs to; null if its state matches none. */
    verify({ state = "" }: { state?: string }): Partial<Transaction> | null {
      const attempt = transaction.take(namespace + state);
      // For an unknown state the taken record has no `state`, so the comparison fails and the
      // result is null.
      return state && defaults.verify_state && attempt.state !== state ? null : attempt;
    },
  };
}

/** Splits a URL into base, query and fragment. `URL` can't be used: it has no origin for the desktop page's scheme. */
function splitUrl(url: string): string[] {
  // Skips the full match and keeps the three groups, with their leading "?" and "#". A group that
  // is absent is undefined, which the caller's defaults turn into "".
  const [, ...parts] = url.match(/^([^?#]*)(\?[^#]*)?(#.*)?$/) ?? [];
  return parts;
}
