/*
 * Renders the error boundaries in a small app with real routes and checks where each kind of
 * refusal leads. Most tests build an API error and pass it straight to the boundary; the last one
 * lets a route loader reject, so that the error arrives through the router. Toasts and remembered
 * paths are read from their global stores.
 */
import { beforeEach, expect, test } from "vitest";
import { useToastStore } from "@/design-system/toast/toasts";
import { AgentChatApiError } from "@/services/agent-chat/agent-chat-api.error";
import { useInboxNavigationStore } from "@/stores/inbox-navigation";
import { renderInApp } from "@/testing/render-in-app";
import { AgentChatApiErrorBoundary } from "./AgentChatApiErrorBoundary";
import { ChatsErrorBoundary } from "./ChatsErrorBoundary";

/**
 * Only the message tells an IP restriction from a plain lack of access, as both have the type
 * "authorization".
 */
const refusal = (type: string, message = "") =>
  new AgentChatApiError("failed", { type: "http", data: { error: { type, message } } });

/**
 * The queued list comes first in the history, so that a test can go back to it. The fixed path
 * "/inbox/chats/all" outranks the one with parameters, so a redirect there shows "All chats" and
 * not the boundary again.
 */
async function show(error: AgentChatApiError, path: string) {
  const screen = await renderInApp(
    [
      { path: "/inbox/chats/:view/:chatId?", element: <AgentChatApiErrorBoundary error={error} /> },
      { path: "/inbox/chats/all", element: <p>All chats</p> },
    ],
    { at: ["/inbox/chats/queued", path] },
  );
  return { router: screen.router, screen };
}

const getToasts = () => useToastStore.getState().toasts.map((toast) => toast.content);

// The toast store outlives a test, so toasts of one would show up in the next.
beforeEach(() => useToastStore.setState({ toasts: [] }));

test.each([
  ["not_found", "Chat not found."],
  ["authorization", "Can't open chat - no access to this item"],
])("%s leads back to the list and forgets the paths that may lead here", async (type, text) => {
  useInboxNavigationStore.getState().setLastInboxSearchPath("chatsArchive", "/inbox/chats/archive?x=1");
  const { router, screen } = await show(refusal(type), "/inbox/chats/my/gone");
  await expect.element(screen.getByText("All chats")).toBeVisible();
  expect(getToasts()).toEqual([text]);
  expect(useInboxNavigationStore.getState().lastInboxSearchPath).toEqual({});
  // Going back reaches the queued list only because the redirect replaced the entry of the refused
  // chat.
  await router.navigate(-1);
  expect(router.state.location.pathname).toBe("/inbox/chats/queued");
});

test("a refused list stays where it is", async () => {
  const error = refusal("authorization");
  const screen = await renderInApp(
    [{ path: "/inbox/chats/:view", element: <AgentChatApiErrorBoundary error={error} /> }],
    { at: ["/inbox/chats/all"] },
  );
  await expect.element(screen.getByRole("button", { name: "Reload" })).toBeVisible();
  expect(getToasts()).toEqual([]);
});

test("a restricted IP address has its own error page", async () => {
  const { screen } = await show(refusal("authorization", "IP not allowed"), "/inbox/chats/my/any");
  await expect.element(screen.getByText("You can’t log in from this network")).toBeVisible();
  expect(getToasts()).toEqual([]);
});

test("an ended session leads to a new sign-in", async () => {
  const error = new AgentChatApiError("failed", { type: "http", status: 401 });
  const screen = await renderInApp([
    { path: "/", loader: () => Promise.reject(error), ErrorBoundary: ChatsErrorBoundary },
    { path: "/auth/error", element: <p>Sign in again</p> },
  ]);
  await expect.element(screen.getByText("Sign in again")).toBeVisible();
});
