/*
 * Runs the support chat in a browser against a fake script served from a data URL. The script
 * records the commands it gets in an array shared through a global, and answers some of them with
 * events that update the widget state, which a small component shows as text. The tests read that
 * text and the recorded commands to follow loading, updates, replacement and destruction; the last
 * one checks the toggle alone with a mock.
 */
import { beforeEach, expect, it, vi } from "vitest";
import { render } from "vitest-browser-react";
import { SupportChatWidget } from "./SupportChatWidget";
import type { SupportChatOptions } from "./support-chat";
import { toggleChatWidget } from "./toggle-chat-widget";
import { useWidgetIsReady, useWidgetState } from "./widget-state";

/** Loading can be slow on a busy machine. */
const poll = <Value,>(read: () => Value) => expect.poll(read, { timeout: 10_000 });

const received: unknown[][] = [];
vi.stubGlobal("receivedByWidget", received);

/** A minimal fake chat widget that records its commands and can open and hide. */
const SCRIPT = `
  const widget = QuintaroWidget, listeners = {};
  const emit = (event, payload) => (listeners[event] ?? []).forEach((handler) => handler(payload));
  const change = { maximize: "maximized", minimize: "minimized", hide: "hidden" };
  widget._h = (command, args) => {
    receivedByWidget.push([command, ...args.filter((arg) => typeof arg !== "function")]);
    if (command === "on") (listeners[args[0]] ??= []).push(args[1]);
    if (change[args[0]]) emit("visibility_changed", { visibility: change[args[0]] });
  };
  widget._q.splice(0).forEach(([command, args]) => widget._h(command, args));
  QTRO_API.on_after_load();
  emit("ready", { state: { visibility: "hidden", availability: "online" } });`;

/**
 * The blank organizationId makes configure fall back to the license, which it turns from "12" into
 * 12.
 */
const OPTIONS: SupportChatOptions = {
  scriptUrl: `data:text/javascript,${encodeURIComponent(`{${SCRIPT}}`)}`,
  organizationId: " ",
  license: "12",
  sessionVariables: { plan: "team" },
};

/**
 * Leaves out the on and off registrations and drops the leading word: ["call", "hide"] becomes
 * ["hide"].
 */
const calls = () => received.filter(([command]) => command === "call").map(([, ...call]) => call);

function Help(options: SupportChatOptions) {
  const state = useWidgetState();
  return (
    <>
      <SupportChatWidget {...options} />
      <output>{useWidgetIsReady() ? state?.visibility : "not ready"}</output>
      <button type="button" onClick={() => toggleChatWidget(state, { canHide: true })}>
        Chat
      </button>
    </>
  );
}

beforeEach(() => {
  // Emptied in place, because the global refers to this same array.
  received.length = 0;
  // Both globals are kept when they exist, so without this a test would start with the settings
  // and the queue of the one before.
  delete window.__qtro;
  delete window.QuintaroWidget;
});

it("loads the chat, keeps to its state and follows changed options without loading it again", async () => {
  toggleChatWidget(null);
  const screen = await render(<Help {...OPTIONS} visibility="hidden" customerName="Ann" />);
  const state = screen.getByRole("status");
  await expect.element(state).toHaveTextContent("hidden");
  expect(window.__qtro).toMatchObject({ license: 12, params: [{ name: "plan", value: "team" }] });
  expect(window.__qtro).not.toHaveProperty("organizationId");
  // Queued before the script loaded and replayed in order. The session variables are in params, so
  // no command carries them.
  expect(calls()).toEqual([["hide"], ["set_customer_name", "Ann"]]);

  await screen.getByRole("button").click();
  await expect.element(state).toHaveTextContent("maximized");
  await screen.getByRole("button").click();
  await expect.element(state).toHaveTextContent("hidden");

  received.length = 0;
  await screen.rerender(
    <Help {...OPTIONS} visibility="minimized" customerName="Ann" sessionVariables={{ plan: "x" }} />,
  );
  await expect.element(state).toHaveTextContent("minimized");
  expect(calls()).toEqual([["minimize"], ["update_session_variables", { plan: "x" }]]);

  // A new group replaces the chat: the old one is destroyed and its script element removed, so one
  // element is left.
  await screen.rerender(<Help {...OPTIONS} group={3} />);
  await expect.element(state).toHaveTextContent("hidden");
  expect(calls()).toContainEqual(["destroy"]);
  expect(window.__qtro?.group).toBe(3);
  expect(document.querySelectorAll(`script[src^="data:"]`)).toHaveLength(1);
});

it("destroys a chat that was unmounted while loading", async () => {
  const slowly = encodeURIComponent(`setTimeout(() => {${SCRIPT}}, 200)`);
  const screen = await render(<SupportChatWidget {...OPTIONS} scriptUrl={`data:text/javascript,${slowly}`} />);
  await screen.unmount();
  // destroy returns early while the script loads; the command follows when on_after_load runs,
  // about 200 ms later.
  expect(calls()).toEqual([]);
  await poll(calls).toEqual([["destroy"]]);
});

it("opens with a draft, and leaves an open chat alone unless it may hide it", () => {
  const call = vi.fn();
  window.QuintaroWidget = { call } as never;
  toggleChatWidget({ visibility: "minimized" }, { messageDraft: "Help" });
  toggleChatWidget({ visibility: "maximized" });
  toggleChatWidget({ visibility: "maximized" }, { canHide: true });
  // Three toggles give two calls, as the second finds the chat open and may not hide it.
  expect(call.mock.calls).toEqual([["maximize", { messageDraft: "Help" }], ["hide"]]);
});
