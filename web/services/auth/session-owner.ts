import { noop } from "@/foundation/async/noop";
import { retry, sleep } from "@/foundation/async/promise-utils";
import { ApiError } from "@/foundation/http/api-error";
import { HttpStatus } from "@/foundation/http/http-status";
import { restartPage } from "@/foundation/links/restart-page";
import { queryClient } from "@/foundation/query/query-client.instance";
import { accountsKeys } from "../accounts/accounts.keys";
import type { Account } from "../accounts/accounts.types";
import type { AuthModeOptions } from "./auth-mode-options";

/** Requests wait this long to learn whose token it is. Then they fail, so that the user is told. */
const MAX_WAIT = 5000;

type OwnerOptions = Pick<AuthModeOptions, "ssoClient" | "tokenStorage">;

export interface SessionOwner {
  /**
   * Returns the token if it is this page's own, and throws if that can't be found out. Otherwise it never resolves,
   * because the page is leaving.
   */
  keepOwn: (token: string | null) => Promise<string | null>;
}

/** The account that this page shows; nothing while the page is starting. */
const getPageAccountId = () => queryClient().getQueryData<Account>(accountsKeys.get("me"))?.account_id;

/**
 * For a page whose agent has signed out, or given way to somebody else, in another tab. Neither unsaved changes nor the
 * current URL, which may hold a search, are the next person's.
 */
export function leavePage(): void {
  if (getPageAccountId()) restartPage();
}

async function giveUp(): Promise<never> {
  await sleep(MAX_WAIT);
  // A service's failure, so that what couldn't be read is read again once it has passed.
  throw new ApiError("Can't tell whose session this is.", { status: HttpStatus.InternalServerError });
}

/**
 * All tabs share the stored session, but a page belongs to the account that it has loaded. When somebody else has
 * signed in in another tab, the page starts anew, and until then it sends nothing in that person's name.
 */
export function createSessionOwner({ ssoClient, tokenStorage }: OwnerOptions): SessionOwner {
  let own: { token: string; signIn?: string } | undefined;
  let check: { token: string; isOwn: Promise<boolean> } | undefined;

  /** Only an answer counts. A rate limit or a failing service says nothing about whose token it is. */
  const belongsTo = (accountId: string, access_token: string): Promise<boolean> =>
    retry(async () => {
      const { result, error } = await ssoClient.getAccount({ access_token });
      if (error && error.status !== HttpStatus.Unauthorized) throw error;
      return result?.account_id === accountId;
    });

  /** The page leaves once, however many requests wait: another navigation would cancel the first and begin again. */
  async function checkOwner(accountId: string, token: string): Promise<boolean> {
    const isOwn = await belongsTo(accountId, token);
    if (!isOwn) leavePage();
    return isOwn;
  }

  return {
    async keepOwn(token) {
      if (token === null || token === own?.token) return token;
      const stored = tokenStorage.getTokens();
      const signIn = stored?.access === token ? stored.signIn : undefined;
      // Any tab may have refreshed the session. Only a new sign-in can be somebody else's.
      if (own && (signIn === undefined || signIn !== own.signIn)) {
        const accountId = getPageAccountId();
        if (!accountId) return token;
        if (check?.token !== token) check = { token, isOwn: checkOwner(accountId, token) };
        if (!(await Promise.race([check.isOwn, giveUp()]))) return new Promise<never>(noop);
      }
      own = { token, signIn };
      return token;
    },
  };
}
