/*
 * Sends the page to the accounts service and, once it is back, reads the answer from the fragment
 * for a token or from the query for a code. The answer is checked first; only a complete one uses
 * up the saved return URL, puts its parameters back into the address and is normalized for the
 * caller.
 */
import { type Authorization, describeError, readAuthorization } from "./authorization";
import { formatParams, parseParams } from "./query-params";

/** The query and fragment of the URL that a sign-in was asked to return to. */
export interface ReturnUrl {
  query_params: Record<string, string>;
  hash_params: Record<string, string>;
}

interface RedirectFlowOptions {
  responseType: "token" | "code";
  getUrl: () => string;
  takeReturnUrl: (state: string) => Partial<ReturnUrl>;
}

/**
 * Parameters without which an answer counts as refused; an empty value counts as missing.
 */
const REQUIRED = { token: ["access_token", "expires_in", "token_type"], code: ["code"] };

function withSign(sign: string, params: string): string {
  // Empty parameters give an empty string, so the URL gets no lone "?" or "#".
  return params && sign + params;
}

/** Redirects the page to the accounts service and reads the result from the return URL. */
export function createRedirectFlow({ responseType, getUrl, takeReturnUrl }: RedirectFlowOptions) {
  function restoreReturnUrl(state: string | undefined): void {
    const { query_params, hash_params } = state ? takeReturnUrl(state) : {};
    // The current parameters are spread last and win over saved ones of the same name. Saved
    // `tab=2` and current `state=s` give `tab=2&state=s`.
    const query = formatParams({ ...query_params, ...parseParams(location.search) });
    const fragment = formatParams({ ...hash_params, ...parseParams(location.hash) });
    const [url = ""] = location.href.split(/[?#]/);
    // Changes the address without loading the page or adding a history entry, and keeps the
    // entry's state.
    history.replaceState(history.state, "", url + withSign("?", query) + withSign("#", fragment));
  }

  return {
    authorize: () => location.assign(getUrl()),
    async authorizeData(): Promise<Authorization> {
      const response = parseParams(responseType === "token" ? location.hash : location.search);
      if (!REQUIRED[responseType].every((name) => response[name])) {
        throw describeError({ identity_exception: "unauthorized" });
      }
      restoreReturnUrl(response.state);
      return readAuthorization(response);
    },
  };
}
