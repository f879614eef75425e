/*
 * Exercises hosted applications and marketplace widgets with a real iframe in the browser,
 * checking the frame's URL, the messages both ways and the page's route. Messages to the page are
 * posted by `emit` from inside the frame's window; messages to the frame are collected in
 * `received` by a listener that `enterFrame` adds. A test therefore has to call `enterFrame` once
 * the frame has its URL and before the page sends anything it wants to see. `Screen` hands the
 * context to the test through `app`, whereas `FollowingRoute` drives the frame from the page's own
 * URL.
 */
import { useEffect } from "react";
import { useLocation } from "react-router";
import { beforeEach, expect, it, vi } from "vitest";
import { render } from "vitest-browser-react";
import { AppEvent, eventBus } from "@/foundation/events/event-bus";
import { ThemeProvider } from "@/foundation/theme/ThemeProvider";
import { authService } from "@/services/auth/auth.instance";
import { renderInApp } from "@/testing/render-in-app";
import { AppWidgetFrame } from "./AppWidgetFrame";
import { IframeProvider } from "./IframeProvider";
import { type IframeContextValue, useIframeContext } from "./iframe-context";
import { pageDataEvent, sendOutboxEvent } from "./outbox";

/** Loading can be slow on a busy machine. */
const poll = <Value,>(read: () => Value) => expect.poll(read, { timeout: 10_000 });

// Any same-origin document will do: the test posts messages from inside it.
const PAGE = `${location.origin}/package.json?path=`;

/**
 * Holds all messages since `enterFrame`, oldest first; tests compare the whole list, so an
 * unexpected extra message fails them too.
 */
let received: unknown[];

beforeEach(() => {
  received = [];
});

/**
 * Queries afresh on each call, because a rerender can remove the element. The cast hides that the
 * result can be null, which the widget test relies on.
 */
const getFrame = () => document.querySelector("iframe") as HTMLIFrameElement;

/**
 * Waits for the document that `src` names and then starts recording. The listener belongs to that
 * document's window, so it has to be added after the load.
 */
async function enterFrame(): Promise<void> {
  // Until a new URL has loaded, the frame still holds the one before.
  const { src } = getFrame();
  // Yields false until the document is complete, so the comparison can only succeed with a
  // finished load of the right URL.
  await poll(
    () => getFrame().contentDocument?.readyState === "complete" && getFrame().contentWindow?.location.href,
  ).toBe(src);
  getFrame().contentWindow?.addEventListener("message", ({ data }) => received.push(data));
}

/** Posts a message as the frame's own window. */
const emit = (message: unknown) =>
  (getFrame().contentWindow as Window & { eval: typeof eval }).eval(
    `parent.postMessage(${JSON.stringify(message)}, "*")`,
  );

let app: IframeContextValue;

function Screen() {
  // Assigned on each render, so a poll that reads `app.routerState` sees the latest state and not
  // that of the first render.
  app = useIframeContext();
  return null;
}

/** Mimics the routes of a hosted application. */
function FollowingRoute() {
  // "/team/apps/x" splits into "", "team", "apps" and "x", which makes the path "x". At
  // "/team/apps" there is no fourth part, and the path is undefined.
  const [, , , path] = useLocation().pathname.split("/");
  const { navigateTo } = useIframeContext();
  useEffect(() => navigateTo(path), [navigateTo, path]);
  return null;
}

/**
 * Opens the page at the application's base with `flow=1` in its query. Keys in `routerConfig`
 * replace the defaults one by one, as they are spread last.
 */
async function host(routerConfig = {}, screen = <Screen />) {
  const onMessage = vi.fn();
  const config = {
    url: PAGE,
    token: "eu:first",
    routerConfig: { base: "/team/apps", path: "idle", preserveHostSearchParams: ["flow"], ...routerConfig },
  };
  const { router } = await renderInApp(
    <ThemeProvider theme="dark">
      <IframeProvider config={config} onMessage={onMessage}>
        {screen}
      </IframeProvider>
    </ThemeProvider>,
    { at: "/team/apps?flow=1" },
  );
  return { router, onMessage };
}

it("lets screens choose the start of an application until that is ready", async () => {
  await host({ ensureReady: true });
  // Nothing has called `navigateTo` yet, so with `ensureReady` the frame has no URL and stays
  // hidden.
  expect(getFrame().src).toBe("");
  expect(getFrame().hidden).toBe(true);
  app.navigateTo("a");
  await poll(() => getFrame().src).toBe(`${PAGE}a&theme=dark#access_token=eu:first`);
  expect(getFrame().hidden).toBe(false);
  // Before the application reports that it is ready, another path changes the frame's URL instead
  // of sending a message.
  app.navigateTo("b");
  await poll(() => getFrame().src).toContain("path=b&");
  await enterFrame();
  emit({ type: "router:ready" });
  await poll(() => app.routerState.isReady).toBe(true);
  // After "router:ready" the same call arrives as a push message with a leading slash, and the
  // frame keeps the URL with "b".
  app.navigateTo("c");
  await poll(() => received).toEqual([{ type: "router:navigate:push", payload: { path: "/c" } }]);
  expect(getFrame().src).toContain("path=b&");
});

it("keeps the routes of page and application in sync", async () => {
  const { router, onMessage } = await host({}, <FollowingRoute />);
  await poll(() => getFrame().src).toContain("path=idle&");
  await enterFrame();
  // This sync arrives before the page has navigated anywhere. It reaches `onMessage`, but the
  // page's route stays as it was; waiting for that call first ensures that the message was handled
  // before the route is checked.
  emit({ type: "router:navigate:sync", payload: { path: "/early" } });
  await poll(() => onMessage.mock.calls.length).toBe(1);
  expect(router.state.location.pathname).toBe("/team/apps");

  // The page moves first here: `FollowingRoute` reads "x" from the new URL and passes it on, which
  // the application receives as "/x".
  await router.navigate("/team/apps/x?flow=1");
  const push = (path: string) => ({ type: "router:navigate:push", payload: { path } });
  await poll(() => received).toEqual([push("/x")]);
  // Now the application moves first. The page follows to "/y" below its base and keeps `flow=1`,
  // since "flow" is among the preserved parameters.
  emit({ type: "router:navigate:sync", payload: { path: "/y" } });
  await poll(() => router.state.location.pathname + router.state.location.search).toBe("/team/apps/y?flow=1");
  // Without a `backPath`, going back leads to the base. No path is left in the URL there, so the
  // application is sent to its configured "idle".
  emit({ type: "router:back" });
  await poll(() => router.state.location.pathname).toBe("/team/apps");
  // The application knew of "/y" already.
  await poll(() => received).toEqual([push("/x"), push("/idle")]);
});

it("shows a page again that the application has left since", async () => {
  const { router } = await host({ backPath: "/inbox?a=1" }, <FollowingRoute />);
  await poll(() => getFrame().src).toContain("path=idle&");
  await enterFrame();
  const push = (path: string) => ({ type: "router:navigate:push", payload: { path } });
  await router.navigate("/team/apps/x?flow=1");
  await poll(() => received).toEqual([push("/x")]);
  emit({ type: "router:navigate:sync", payload: { path: "/y" } });
  await poll(() => router.state.location.pathname).toBe("/team/apps/y");
  // Takes the application away from "/y", the path that it had reported itself.
  await router.navigate("/team/apps/z?flow=1");
  await poll(() => received).toHaveLength(2);
  // Returns the page to the history entry of "/y". The application is at "/z" by now, so it has to
  // be told, although no push was needed when it reported "/y" itself.
  await router.navigate(-1);
  await poll(() => received).toEqual([push("/x"), push("/z"), push("/y")]);
  // With a `backPath`, the same message leaves for that path, including its query, and not for the
  // base.
  emit({ type: "router:back" });
  await poll(() => router.state.location.pathname + router.state.location.search).toBe("/inbox?a=1");
});

it("hands over a token on request and after each refresh", async () => {
  // Differs from the "eu:first" of the config, so the assertion shows that the token was fetched
  // anew and not repeated from the start.
  vi.spyOn(authService(), "getAccessToken").mockResolvedValue("eu:second");
  await host();
  await enterFrame();
  emit({ type: "auth:token:requested" });
  await poll(() => received).toEqual([{ type: "auth:token:sent", payload: { token: "eu:second" } }]);
  // A refresh sends a second token message without a request from the application.
  eventBus().emit(AppEvent.AUTH.REFRESHED);
  await poll(() => received.length).toBe(2);
});

it("accepts messages from its own frame only", async () => {
  const { onMessage } = await host();
  await enterFrame();
  // Has the same origin as the frame and differs only in its source window. It is posted before
  // the accepted message, so the single recorded call shows that it was ignored.
  window.postMessage({ type: "router:back" }, "*");
  emit({ type: "known" });
  await poll(() => onMessage.mock.calls).toEqual([[{ type: "known" }]]);
});

it("connects a marketplace widget once it reports that it is listening", async () => {
  const onMessage = vi.fn();
  const onConnectionEstablished = vi.fn();
  const widget = {
    id: "w1",
    url: PAGE,
    clientId: "c1",
    theme: "dark",
    flow: "new",
    accountId: "a1",
    onMessage,
    onConnectionEstablished,
  } as const;
  const screen = await render(<AppWidgetFrame {...widget} />);
  // `PAGE` ends in an empty `path=`, so the widget's parameters are appended to an existing query
  // with "&".
  expect(getFrame().src).toBe(`${PAGE}&plugin_id=w1&client_id=c1&account_id=a1&theme=dark&flow=new`);
  await enterFrame();
  emit({ event_name: "quintaro:plugin_inited" });
  await poll(() => onConnectionEstablished.mock.calls.length).toBe(1);
  // Must come after the connection is established: `sendOutboxEvent` drops an event for a widget
  // that isn't in the pool.
  sendOutboxEvent(pageDataEvent("w1", new URLSearchParams("a=1")));
  await poll(() => received).toEqual([{ event_name: "quintaro:page_data", event_data: { queryParams: { a: "1" } } }]);

  await screen.rerender(<AppWidgetFrame {...widget} isWidgetBlocked />);
  expect(getFrame()).toBeNull();
  // The widget isn't blocked in this render, so it is the URL's scheme alone that keeps the frame
  // away.
  await screen.rerender(<AppWidgetFrame {...widget} url="javascript:alert(1)" />);
  expect(getFrame()).toBeNull();
});
