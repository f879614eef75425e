/*
 * Runs the preview in a real browser, from the provider down to the rendered chat. `renderPreview`
 * mounts it beside a `Host`, which hands the controls and the store to the test, so a test can act
 * through the page or the controls and check both sides. The last three tests need no provider:
 * they cover the launcher of a bare test store, the scaler's arithmetic and the style cache.
 */
import { type ReactNode, StrictMode } from "react";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { minimizeWidget } from "../launcher/visibility";
import { renderTestWidget } from "../testing/render-widget";
import { createTestWidgetStore } from "../testing/widget-store";
import { createStyleCache } from "../theme/style-cache";
import { buildQuickReplyMessage } from "./preview-events";
import { PREVIEW_CHAT_ID } from "./preview-ids";
import type { PreviewWidgetStore } from "./preview-store";
import { useWidgetPreviewControls } from "./use-widget-preview-controls";
import { WidgetPreview, type WidgetPreviewProps } from "./WidgetPreview";
import { useWidgetPreviewContext, WidgetPreviewProvider } from "./WidgetPreviewContext";
import { WidgetPreviewScaler } from "./WidgetPreviewScaler";

const MESSAGES: WidgetPreviewProps["initialMessages"] = [
  { author: "customer", text: "Do you ship abroad?" },
  { author: "agent", text: "We do." },
];

interface HostState {
  controls: ReturnType<typeof useWidgetPreviewControls>;
  store?: PreviewWidgetStore;
}

/** Exposes what a screen gets from the provider. */
function Host({ state }: { state: HostState }) {
  // Runs on each render, so `host` follows the provider, while a value that a test has
  // destructured stays as it was at that moment.
  Object.assign(state, { controls: useWidgetPreviewControls(), store: useWidgetPreviewContext().widgetInstance });
  return null;
}

async function renderPreview(props: WidgetPreviewProps) {
  const host = {} as HostState;
  // In development StrictMode runs effects, cleans them up and runs them again, so each render
  // here also makes `Widget` attach a second root to a store that has already started.
  const wrap = (preview: ReactNode) => (
    <StrictMode>
      <WidgetPreviewProvider>
        <Host state={host} />
        {preview}
      </WidgetPreviewProvider>
    </StrictMode>
  );
  const { rerender } = await render(wrap(<WidgetPreview {...props} />));
  await expect.element(page.getByTestId("message-list")).toBeVisible();
  // Hiding swaps out the preview alone. The provider stays mounted and keeps the store for the
  // next showing.
  return { host, show: (isShown: boolean) => rerender(wrap(isShown && <WidgetPreview {...props} />)) };
}

test("shows the conversation, reports what the customer sends, and survives a remount", async () => {
  const onCustomerMessage = vi.fn();
  const { host, show } = await renderPreview({ agentName: "Maya", initialMessages: MESSAGES, onCustomerMessage });
  const { store } = host;
  // The arrays must have equal length, so seeding the conversation twice under StrictMode would
  // fail here.
  expect(store?.getEvents(PREVIEW_CHAT_ID)).toMatchObject([{ own: true }, { own: false, seen: true }]);

  await page.getByRole("textbox").fill("Great");
  await userEvent.keyboard("{Enter}");
  await expect.element(page.getByText("Delivered")).toBeVisible();
  host.controls.sendCustomerMessage("Scripted");
  // Just the typed message is reported. The scripted one went through the controls and must not
  // come back to the host.
  expect(onCustomerMessage.mock.calls).toEqual([[expect.any(String), "Great"]]);

  await show(false);
  await show(true);
  await expect.element(page.getByText("Great")).toBeVisible();
  // Identity matters: an equal but new store would mean that the conversation had been started
  // again.
  expect(host.store).toBe(store);
});

test("the controls change a running preview, and an unreadable colour changes nothing", async () => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  const { host } = await renderPreview({ agentName: "Maya", initialMessages: MESSAGES, primaryColor: "#FFD000" });
  const { controls, store } = host;
  // A hex colour can't have two digits. The valid change of variant that follows must still apply,
  // with the seeded #FFD000 kept.
  controls.changePrimaryColor("#12");
  controls.changeThemeVariant("dark");
  await expect.element(page.getByText("We do.")).toHaveStyle({ color: "rgb(255, 255, 255)" });
  expect(store?.getApplicationState("config").theme).toMatchObject({ variant: "dark", colors: { cta: "#FFD000" } });

  controls.changeAgentName("Theo");
  controls.updateLocalization({ embedded_textarea_placeholder: "Ask away" });
  // Both events have the id "ask", so the second must take the first one's place instead of adding
  // a message.
  for (const title of ["First", "Second"])
    controls.upsertEvent("ask", buildQuickReplyMessage({ eventId: "ask", questions: [], title }));
  await expect.element(page.getByRole("heading", { name: "Theo" })).toBeVisible();
  await expect.element(page.getByPlaceholder("Ask away")).toBeVisible();
  await expect.element(page.getByText("Second")).toBeVisible();
  // `query()` looks once without waiting, so it comes after the wait for "Second".
  expect(page.getByText("First").query()).toBeNull();

  controls.flushChat();
  await expect.element(page.getByText("We do.")).not.toBeInTheDocument();
});

test("minimizes to the launcher and back, with the keyboard's focus", async () => {
  await renderPreview({ initialMessages: MESSAGES });
  // Focusing and pressing Enter, rather than clicking, puts the focus on a button that is about to
  // disappear.
  (page.getByRole("button", { name: "Minimize window" }).element() as HTMLElement).focus();
  await userEvent.keyboard("{Enter}");
  // The next Enter goes to whatever has the focus, so the chat reopens just because the focus
  // moved here.
  await expect.element(page.getByRole("button", { name: "Open the chat" })).toHaveFocus();
  await expect.element(page.getByText("We do.")).not.toBeInTheDocument();
  await userEvent.keyboard("{Enter}");
  await expect.element(page.getByText("We do.")).toBeVisible();
});

test("a hidden preview keeps its launcher bar, and another mode has no launcher", async () => {
  const store = createTestWidgetStore({ isPreview: true, destroyed: true, config: { minimizedType: "bar" } });
  minimizeWidget(store);
  await renderTestWidget(store);
  await expect.element(page.getByText("Chat with Maya")).toBeVisible();
  store.setApplicationState({ defaultWidget: undefined });
  await expect.element(page.getByRole("button")).not.toBeInTheDocument();
});

// The scale is the smallest of 1, width / 420 and height / 800. The first case gives 210 / 420 =
// 0.5, hence 210 × 400; the second is capped at 1, so nothing is enlarged; a width of 0 counts as
// not measurable and also gives 1.
test.each([
  [210, 800, 210, 400],
  [900, 900, 420, 800],
  [0, 400, 420, 800],
])("in %i × %i the scaled preview is %i × %i", async (width, height, ...expected) => {
  await render(
    <div style={{ width, height }}>
      <WidgetPreviewScaler>
        <div data-testid="content" style={{ height: "100%" }} />
      </WidgetPreviewScaler>
    </div>,
  );
  // This rectangle includes the CSS transform, whereas `offsetWidth` would still report 420.
  const box = page.getByTestId("content").element().getBoundingClientRect();
  expect([box.width, box.height]).toEqual(expected);
});

test("custom properties are inlined within their own rule", () => {
  const container = document.createElement("div");
  // Without `speedy`, Emotion writes rules as text nodes, which `textContent` can read. Speedy
  // mode inserts them through the CSSOM and leaves the text empty.
  const cache = createStyleCache(container, { speedy: false });
  cache.insert(
    ".a",
    { name: "a", styles: "--gap:4px;margin:var(--gap) var(--other);b{top:var(--gap)}" },
    cache.sheet,
    true,
  );
  cache.insert(".b", { name: "b", styles: "margin:var(--gap)" }, cache.sheet, true);
  // `--gap` becomes 4px in .a and its nested b, and its declaration disappears. `--other` has no
  // declaration, and .b doesn't see the value from .a, so both keep their `var()`.
  expect(container.textContent).toBe(".a{margin:4px var(--other);}.a b{top:4px;}.b{margin:var(--gap);}");
});
