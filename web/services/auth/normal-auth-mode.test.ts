/*
 * Runs the normal sign-in mode, with its storage, owner and refresh code, against a fake accounts
 * service. Each `openTab` builds a new instance over the same browser storage, so it stands for a
 * second tab or for the same tab after a page load. The tests move the clock to make tokens due or
 * expired, and stub `location` to play the return from a sign-in. Token names tell who signed in
 * and which refresh produced them.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { deferred } from "@/foundation/async/promise-utils";
import { AppEvent, eventBus } from "@/foundation/events/event-bus";
import { isPassing } from "@/foundation/http/api-error";
import { queryClient } from "@/foundation/query/query-client.instance";
import { SsoApiError } from "../accounts/sso-api.error";
import { createNormalAuthMode } from "./normal-auth-mode";
import type { SsoClient } from "./sso-client.instance";
import { createRedirectStorage, createTokenStorage } from "./token-storage.instance";

/**
 * In seconds, like `expiresIn`; the clock takes milliseconds, hence the factor of 1000 further
 * down.
 */
const HOUR = 3600;
const response = new Response();
const refused = { response, result: null, error: new SsoApiError("refused", { status: 400 }) };

/** A fake accounts service with single-use refresh tokens. */
function createService() {
  // Counts the refresh tokens handed out. The access token's name is built before `answer` raises
  // the count, so the first refresh with "r1" gives "eu:refreshed-1" and makes "r2" the current
  // refresh token. A second exchange of "r1" is then refused.
  let issued = 1;
  let current = "r1";
  const answer = (access_token: string) => {
    current = `r${++issued}`;
    return { response, result: { access_token, refresh_token: current, expires_in: HOUR }, error: null };
  };
  return {
    codeExchange: vi.fn(async () => answer("eu:signed-in")),
    refreshTokenExchange: vi.fn(async ({ refresh_token }) =>
      refresh_token === current ? answer(`eu:refreshed-${issued}`) : refused,
    ),
    info: vi.fn(async () => refused),
    getAccount: vi.fn(async ({ access_token }) => {
      // The prefix of the token decides whose it is: "eu:ben-1" belongs to ben, and every other
      // token to ann.
      const account_id = access_token.startsWith("eu:ben") ? "ben" : "ann";
      return { response, result: { account_id }, error: null };
    }),
    listSessions: vi.fn(async () => ({
      response,
      result: [
        { session_id: "other", current: false },
        { session_id: "this", current: true },
      ],
      error: null,
    })),
    deleteSession: vi.fn(async () => ({ response, result: null, error: null })),
    deleteAllSessions: vi.fn(async () => refused),
  } satisfies SsoClient;
}

let service: ReturnType<typeof createService>;
const getStorage = () => createTokenStorage({ persistentStorage: localStorage, ephemeralStorage: sessionStorage });

/** Simulates one tab; all tabs share local storage and the service. */
const openTab = () =>
  createNormalAuthMode({
    tokenStorage: getStorage(),
    redirectStorage: createRedirectStorage(sessionStorage),
    ssoClient: service,
    clientId: "page",
    serverUrl: "https://accounts.example/",
    redirectUri: "https://page.example/app/auth/callback",
  });

/**
 * The clock moves on by exactly 1800 of the 3600 seconds. That is the first moment at which a
 * refresh is due, and the old token is still valid.
 */
function saveTokensDueForRefresh(): void {
  getStorage().saveTokens({ access: "eu:old", refresh: "r1", expiresIn: HOUR });
  vi.setSystemTime(Date.now() + (HOUR / 2) * 1000);
}

const getState = (url: string) => new URL(url).searchParams.get("state");

/**
 * Puts the page at the callback address, as if the accounts service had just redirected to it with
 * this query.
 */
function returnWith(query: string): void {
  vi.stubGlobal("location", new URL(`https://page.example/app/auth/callback?${query}`));
}

const onRefreshed = vi.fn();

beforeEach(() => {
  // Only the date is faked. Real timers keep running, so tests can still wait with `setTimeout`
  // and `vi.waitFor`.
  vi.useFakeTimers({ toFake: ["Date"] });
  vi.stubGlobal("document", { cookie: "" });
  vi.stubGlobal("history", { state: null, replaceState: () => {} });
  // A navigator without `locks` makes each refresh run without a cross-tab lock, unless a test
  // stubs one.
  vi.stubGlobal("navigator", {});
  service = createService();
  eventBus().on(AppEvent.AUTH.REFRESHED, onRefreshed.mockClear());
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

it("signs in and comes back to where the page was", async () => {
  const { authorizeUrl, result } = await openTab().authenticate({ currentPath: "/app/reports" });
  expect(result).toBe("redirect");
  // The state has to come from the URL just generated, because completion compares it with the
  // attempt that was remembered. The tab that completes is a new instance, so the attempt must
  // have outlived the one that began it.
  returnWith(`code=c1&state=${getState(authorizeUrl ?? "")}`);

  await expect(openTab().completeAuthentication()).resolves.toBe("/reports");
  expect(service.codeExchange).toHaveBeenCalledWith({
    grant_type: "authorization_code",
    client_id: "page",
    redirect_uri: "https://page.example/app/auth/callback",
    code: "c1",
    code_verifier: expect.stringMatching(/^.{96}$/),
  });
  // The tokens are now in local storage, so another tab is signed in without a redirect.
  await expect(openTab().authenticate({ currentPath: "/" })).resolves.toEqual({
    result: "authenticated",
    authorizeUrl: null,
  });
  await expect(openTab().getAccessToken()).resolves.toBe("eu:signed-in");
});

it("rejects a code whose state matches no transaction, or was already used", async () => {
  const state = getState(openTab().generateAuthenticationUrl());
  // In turn: no state, an empty state, a state nobody began, and a known state without a code.
  // None of them may reach the exchange, nor use up the real attempt, which has to succeed
  // afterwards.
  for (const query of ["code=c1", "code=c1&state=", "code=c1&state=unknown", `state=${state}`]) {
    returnWith(query);
    await expect(openTab().completeAuthentication()).resolves.toBeNull();
  }
  expect(service.codeExchange).not.toHaveBeenCalled();

  returnWith(`code=c1&state=${state}`);
  await expect(openTab().completeAuthentication()).resolves.toBe("/");
  // The same URL again, as after a reload of the callback page. The first completion has used up
  // the attempt, so the code isn't sent twice.
  await expect(openTab().completeAuthentication()).resolves.toBeNull();
  expect(service.codeExchange).toHaveBeenCalledTimes(1);
});

it("completes a desktop sign-in only for the window that began it", async () => {
  // An ordinary sign-in is under way, but it leaves no verifier for the desktop route, so a code
  // that arrives there is ignored.
  await openTab().authenticate({ currentPath: "/" });
  await expect(openTab().completeAppAuthentication("foreign")).resolves.toBeNull();
  expect(service.codeExchange).not.toHaveBeenCalled();

  const url = new URL(openTab().getAppAuthenticationUrl());
  await expect(openTab().completeAppAuthentication("ours")).resolves.toBe("/");
  // The exchange must name the same redirect address as the authorization URL did, which here is
  // the launch page and not the callback.
  expect(service.codeExchange).toHaveBeenCalledWith(
    expect.objectContaining({ code: "ours", redirect_uri: url.searchParams.get("redirect_uri") }),
  );
  // The verifier was removed on first use, so a repeated deep link does nothing.
  await expect(openTab().completeAppAuthentication("ours")).resolves.toBeNull();
});

it("refreshes once for all requests of a page, from the middle of the lifetime on", async () => {
  const tab = openTab();
  getStorage().saveTokens({ access: "eu:old", refresh: "r1", expiresIn: HOUR });
  await expect(tab.getAccessToken()).resolves.toBe("eu:old");
  // Saves the same tokens again with a new timestamp before the clock moves, so the lifetime is
  // counted from here.
  saveTokensDueForRefresh();
  const tokens = await Promise.all([tab.getAccessToken(), tab.getAccessToken(), tab.getAccessToken()]);
  expect(tokens).toEqual(["eu:refreshed-1", "eu:refreshed-1", "eu:refreshed-1"]);
  expect(service.refreshTokenExchange).toHaveBeenCalledTimes(1);
  expect(onRefreshed).toHaveBeenCalledTimes(1);
});

it.each([
  { locks: "with", exchanges: 1 },
  { locks: "without", exchanges: 2 },
])("keeps two tabs signed in that refresh simultaneously, $locks locks between them", async ({ locks, exchanges }) => {
  // A minimal lock: each operation starts when the one before it has finished. The second tab then
  // finds the access token already replaced and sends nothing, hence one exchange. Without locks
  // both tabs send "r1" and the second is refused, but it finds the first tab's token in storage
  // and uses that.
  let last: Promise<unknown> = Promise.resolve();
  const request = (_: string, operation: () => Promise<unknown>) => {
    last = last.then(operation);
    return last;
  };
  if (locks === "with") vi.stubGlobal("navigator", { locks: { request } });
  saveTokensDueForRefresh();
  const tabs = [openTab(), openTab()];
  await Promise.all(tabs.map((tab) => tab.getAccessToken()));
  expect(service.refreshTokenExchange).toHaveBeenCalledTimes(exchanges);
  await expect(Promise.all(tabs.map((tab) => tab.getAccessToken()))).resolves.toEqual([
    "eu:refreshed-1",
    "eu:refreshed-1",
  ]);
});

it("waits for a refresh that hangs only once, then goes on with the present token", async () => {
  saveTokensDueForRefresh();
  // From here on the timers are faked too, because the test itself lets the waiting time pass.
  vi.useFakeTimers();
  service.refreshTokenExchange.mockReturnValueOnce(new Promise(() => {}));
  const tab = openTab();
  const tokens = Promise.all([tab.getAccessToken(), tab.getAccessToken()]);
  // As long as `MAX_WAIT` of the session refresh. Both requests began to wait together, so one
  // step releases both.
  await vi.advanceTimersByTimeAsync(5000);
  await expect(tokens).resolves.toEqual(["eu:old", "eu:old"]);
  // The hanging refresh is still the one in flight, and its waiting time is over. This call
  // therefore returns at once, without another step of the clock or a second exchange.
  await expect(tab.getAccessToken()).resolves.toBe("eu:old");
  expect(service.refreshTokenExchange).toHaveBeenCalledTimes(1);
});

it("starts a tab anew when somebody else has signed in in another one, and sends nothing in their name", async () => {
  const replace = vi.fn();
  vi.stubGlobal("location", Object.assign(new URL("https://page.example/app/inbox"), { replace }));
  // The page counts as loaded by ann. Without an account in the query cache, the owner check would
  // let any token pass.
  queryClient().setQueryData(["sso", "accounts", "me"], { account_id: "ann" });
  // Each call stores tokens under a new sign-in id, which makes the page ask whose they are.
  // Without a refresh token no refresh gets in the way.
  const signIn = (access: string) => getStorage().saveTokens({ access, refresh: null, expiresIn: HOUR });
  const tab = openTab();
  signIn("eu:ann-1");
  // The first token a page uses becomes its own without a question; the later ones are compared
  // with it.
  await expect(tab.getAccessToken()).resolves.toBe("eu:ann-1");
  signIn("eu:ann-2");
  await expect(tab.getAccessToken()).resolves.toBe("eu:ann-2");
  expect(replace).not.toHaveBeenCalled();

  signIn("eu:ben-1");
  const onSettled = vi.fn();
  // All three wait on one owner check for ben's token. Logout has to stop there as well, or it
  // would end ben's session.
  for (const action of [tab.getAccessToken, tab.refreshToken, tab.logout]) void action().finally(onSettled);
  await vi.waitFor(() => expect(replace).toHaveBeenCalled());
  // A request that comes after the page has begun to leave joins the finished check, so it neither
  // navigates again nor settles.
  void tab.getAccessToken().finally(onSettled);
  // One turn of the real timer queue gives promises that could settle the time to do so.
  await new Promise((next) => setTimeout(next));
  expect(replace).toHaveBeenCalledTimes(1);
  expect(onSettled).not.toHaveBeenCalled();
  expect(getStorage().getTokens()?.access).toBe("eu:ben-1");
});

it("goes on at once when another tab has refreshed the session", async () => {
  queryClient().setQueryData(["sso", "accounts", "me"], { account_id: "ann" });
  const [first, second] = [openTab(), openTab()];
  getStorage().saveTokens({ access: "eu:old", refresh: "r1", expiresIn: HOUR });
  // Makes "eu:old" and its sign-in id the first tab's own. Otherwise that tab would accept the
  // next token simply as its first.
  await first.getAccessToken();
  vi.setSystemTime(Date.now() + (HOUR / 2) * 1000);
  await expect(second.getAccessToken()).resolves.toBe("eu:refreshed-1");
  // The refresh by the other tab kept the sign-in id, so this tab takes the new token without
  // asking the service.
  await expect(first.getAccessToken()).resolves.toBe("eu:refreshed-1");
  expect(service.getAccount).not.toHaveBeenCalled();
});

it("takes no failure for the answer that a token is somebody else's", async () => {
  const replace = vi.fn();
  vi.stubGlobal("location", Object.assign(new URL("https://page.example/app/inbox"), { replace }));
  queryClient().setQueryData(["sso", "accounts", "me"], { account_id: "ann" });
  const signIn = (access: string) => getStorage().saveTokens({ access, refresh: null, expiresIn: HOUR });
  const tab = openTab();
  signIn("eu:ann-1");
  await tab.getAccessToken();
  signIn("eu:ann-2");
  // Three failures in a row, none of which says whose token it is. The fourth call gets the normal
  // answer, ann, and the page stays.
  for (const status of [403, 429, 500]) {
    const error = new SsoApiError("refused", { status });
    service.getAccount.mockResolvedValueOnce({ response, result: null, error } as never);
  }
  await expect(tab.getAccessToken()).resolves.toBe("eu:ann-2");
  expect(replace).not.toHaveBeenCalled();

  signIn("eu:ann-3");
  service.getAccount.mockReturnValueOnce(new Promise(() => {}));
  // The expectation is attached before the waiting time ends, so the rejection already has a
  // handler when it comes.
  const refused = expect(tab.getAccessToken()).rejects.toSatisfy(isPassing);
  await vi.advanceTimersByTimeAsync(5000);
  await refused;
});

it("goes on with the stored token when a refresh fails, and asks again a minute later", async () => {
  saveTokensDueForRefresh();
  service.refreshTokenExchange.mockResolvedValueOnce(refused);
  const tab = openTab();
  await expect(tab.getAccessToken()).resolves.toBe("eu:old");
  // Within the pause after a failure, so the stored token is returned without another exchange.
  await expect(tab.getAccessToken()).resolves.toBe("eu:old");
  expect(service.refreshTokenExchange).toHaveBeenCalledTimes(1);
  // The pause ends at exactly 60,000 ms. The refusal was given without using up "r1", so this
  // exchange succeeds.
  vi.setSystemTime(Date.now() + 60_000);
  await expect(tab.getAccessToken()).resolves.toBe("eu:refreshed-1");
  // A token lives for less than its full 3600 seconds. At exactly that age it is expired and can't
  // be refreshed any more.
  vi.setSystemTime(Date.now() + HOUR * 1000);
  await expect(tab.getAccessToken()).resolves.toBeNull();
});

it("stays signed out when the agent signs out during a refresh", async () => {
  saveTokensDueForRefresh();
  const signedOut = deferred();
  // The exchange succeeds, but only after the sign-out. Saving its tokens would sign the agent in
  // again, so the refresh has to notice that its old token is no longer stored.
  service.refreshTokenExchange.mockImplementationOnce(async () => {
    await signedOut.promise;
    return service.codeExchange();
  });
  const tab = openTab();
  const token = tab.getAccessToken();
  await tab.logout();
  signedOut.resolve();
  await expect(token).resolves.toBeNull();
  expect(getStorage().getTokens()).toBeNull();
  expect(service.deleteSession).toHaveBeenCalledWith({ session_id: "this" });
});
