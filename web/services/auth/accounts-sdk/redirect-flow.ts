import { type Authorization, describeError, readAuthorization } from "./authorization";
import { formatParams, parseParams } from "./query-params";

/** The query and fragment of the address that a sign-in was asked to return to. */
export interface ReturnAddress {
  query_params: Record<string, string>;
  hash_params: Record<string, string>;
}

interface RedirectFlowOptions {
  responseType: "token" | "code";
  getAddress: () => string;
  takeReturnAddress: (state: string) => Partial<ReturnAddress>;
}

const REQUIRED = { token: ["access_token", "expires_in", "token_type"], code: ["code"] };

function withSign(sign: string, params: string): string {
  return params && sign + params;
}

/** Sends the whole page to the accounts service and reads the address that it comes back to. */
export function createRedirectFlow({ responseType, getAddress, takeReturnAddress }: RedirectFlowOptions) {
  function restoreReturnAddress(state: string | undefined): void {
    const { query_params, hash_params } = state ? takeReturnAddress(state) : {};
    const query = formatParams({ ...query_params, ...parseParams(location.search) });
    const fragment = formatParams({ ...hash_params, ...parseParams(location.hash) });
    const [address = ""] = location.href.split(/[?#]/);
    history.replaceState(history.state, "", address + withSign("?", query) + withSign("#", fragment));
  }

  return {
    authorize: () => location.assign(getAddress()),
    async authorizeData(): Promise<Authorization> {
      const answer = parseParams(responseType === "token" ? location.hash : location.search);
      if (!REQUIRED[responseType].every((name) => answer[name])) {
        throw describeError({ identity_exception: "unauthorized" });
      }
      restoreReturnAddress(answer.state);
      return readAuthorization(answer);
    },
  };
}
