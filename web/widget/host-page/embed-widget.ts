/*
 * Runs the widget from the host page: it creates the frame, the launcher and lightbox layers and a
 * live region, then keeps their styles in step with the state that the frame sends. State arrives
 * whole first and as diffs afterwards, and each one passes through setState. Markup comes in
 * through the methods handed over at the handshake, and events of the layers and the page go back
 * through emit, which drops them until the connection exists.
 */
import { connectToFrame } from "@/foundation/frame-channel/connect-to-frame";
import type { FrameConnection } from "@/foundation/frame-channel/frame-channel";
import type { ApplicationState } from "../store/application.types";
import type { WidgetState } from "../store/state.types";
import type { HostPageEvents, HostPageMethods, HostPageState } from "./host-protocol.types";
import { createMarkupLayer } from "./markup-layer";
import { applyStateDiff, type StateDiff } from "./state-diff";
import { followVisibleArea, getVisibleArea } from "./visible-area";

const FRAME_SIZE = { width: 400, height: 720 };
const LARGE_FRAME_SIZE = { width: 720, height: 900 };
const TOP_LAYER = "position: fixed; z-index: 2147483000; border: 0; margin: 0; padding: 0; background: none;";
/**
 * Matches the launcher itself, or a button inside a bar, since there the attribute sits on the bar
 * and not on what takes the focus.
 */
const LAUNCHER = '[data-qtro-event*="-launcher-click"], [data-qtro-event*="-bar-click"] button';

function createElement<Tag extends keyof HTMLElementTagNameMap>(tag: Tag, style = "") {
  const element = document.createElement(tag);
  element.style.cssText = style;
  return element;
}

const readPageState = (): HostPageState => ({
  clientWidth: document.documentElement.clientWidth,
  clientHeight: window.innerHeight,
  pageVisible: document.visibilityState === "visible",
  pageFocused: document.hasFocus(),
});

/**
 * The screen position serves as a CSS property name, so it must be a side: "right" with offsets x
 * 20 and y 10 gives "bottom: 10px; right: 20px".
 */
function getCornerStyle({ config: { screenPosition, screenOffset } }: ApplicationState): string {
  return `${TOP_LAYER} bottom: ${screenOffset.y}px; ${screenPosition}: ${screenOffset.x}px; max-width: 100%;`;
}

function getFrameStyle(application: ApplicationState): string {
  const { width, height } = application.isLargeWidget ? LARGE_FRAME_SIZE : FRAME_SIZE;
  const box = application.mobile
    ? `${TOP_LAYER} ${getVisibleArea()}`
    : `${getCornerStyle(application)} width: ${width}px; height: ${height}px; max-height: 100%;`;
  // On closing, the delay keeps the frame visible for 250 ms, which leaves time for an exit
  // transition inside it. On opening, visibility isn't among the transitioned properties, so the
  // frame shows at once.
  const visibility =
    application.visibility.state === "maximized"
      ? `transition: ${application.mobile ? "none" : "width 200ms, height 200ms"};`
      : "visibility: hidden; pointer-events: none; transition: visibility 0s 250ms;";
  // That of the frame's own document, whatever the host page's is: a browser paints the frame opaque where they differ.
  return `${box} ${visibility} color-scheme: light;`;
}

/**
 * The host page's side of the standalone widget: adds the frame at `url`, which shows the open chat, and the layers in
 * which the page itself shows the launcher and the lightbox. `data` goes to the frame with the handshake.
 */
export function embedWidget(url: string, data: object = {}) {
  // Stays out of the layout until the first state arrives, when setState replaces the whole style.
  const frame = createElement("iframe", "display: none;");
  frame.title = "Chat widget";
  frame.allow = "autoplay; clipboard-read; clipboard-write; display-capture";
  const launcherHost = createElement("div");
  const announcer = createElement("div", "position: fixed; width: 1px; height: 1px; overflow: hidden; opacity: 0;");
  announcer.ariaLive = "polite";
  const lightboxHost = createElement("div", "height: 100%;");
  const dialog = createElement("dialog", `${TOP_LAYER} width: 100%; height: 100%; max-width: none; max-height: none;`);
  dialog.ariaLabel = "Image preview";
  dialog.append(lightboxHost);
  // The widget closes the lightbox itself, after its exit transition.
  dialog.addEventListener("cancel", (event) => event.preventDefault());

  let connection: FrameConnection | undefined;
  let state: WidgetState | undefined;
  // Remembers a wish to focus the launcher until its button exists, as the state and the markup
  // arrive separately and in either order.
  let shouldFocusLauncher = false;

  const emit = <Name extends keyof HostPageEvents>(name: Name, payload: HostPageEvents[Name]) =>
    connection?.emit(name, payload);
  const announce = (message: string) => announcer.replaceChildren(message);
  const layerOptions = { onEvent: (event: HostPageEvents["markup_event"]) => emit("markup_event", event), announce };
  const launcher = createMarkupLayer(launcherHost, { ...layerOptions, label: "minimized" });
  const lightbox = createMarkupLayer(lightboxHost, { ...layerOptions, label: "lightbox" });

  function focusLauncher(): void {
    const button = shouldFocusLauncher ? launcher.root.querySelector<HTMLElement>(LAUNCHER) : null;
    if (!button) return;
    // Cleared only once a button is found. Otherwise the next markup tries again, and later
    // renders don't pull the focus back.
    shouldFocusLauncher = false;
    button.focus({ preventScroll: true });
  }

  function setState(next: WidgetState): void {
    const before = state?.application.visibility.state;
    const { state: now, interactionModality } = next.application.visibility;
    state = next;
    // Decided only when the visibility changes, so other updates neither drop a pending wish nor
    // raise a new one. Minimizing by pointer leaves the focus alone.
    if (before !== now) shouldFocusLauncher = now === "minimized" && interactionModality === "keyboard";
    frame.style.cssText = getFrameStyle(next.application);
    // The elements in it take presses themselves, and the room around them leaves those to the page.
    launcherHost.style.cssText =
      now === "minimized" ? `${getCornerStyle(next.application)} pointer-events: none;` : "display: none;";
    // On the first state there is no earlier visibility, so a widget that starts out open doesn't
    // take the focus from the page.
    if (before && before !== now && now === "maximized") frame.focus();
    focusLauncher();
  }

  const methods: HostPageMethods = {
    renderCrossFrameMarkup(markup) {
      launcher.render(markup);
      focusLauncher();
    },
    renderLightboxMarkup(markup) {
      lightbox.render(markup);
      // Later markup updates the dialog that is already open. As a modal it lies in the browser's
      // top layer, above the frame.
      if (!dialog.open) dialog.showModal();
    },
    removeLightboxMarkup() {
      // Closing comes first, because a modal dialog makes the rest of the page inert and the frame
      // couldn't take the focus.
      dialog.close();
      lightbox.render("");
      // The browser gives it back only if the frame had it when the visitor last left the host page's own elements.
      frame.focus();
    },
    callElementMethod: launcher.callMethod,
    callLightboxElementMethod: lightbox.callMethod,
    getElementProperties: launcher.getProperties,
    getLightboxElementProperties: lightbox.getProperties,
    setLiveAnnouncerMessage({ message, ariaLevel }) {
      // The politeness is set before the text changes, so that it applies to this very message.
      announcer.ariaLive = ariaLevel;
      announce(message);
    },
  };

  function onConnected(opened: FrameConnection): void {
    connection = opened;
    opened.on("state", (whole) => setState(whole as WidgetState));
    // A diff needs a state to apply to, so one that comes before the first whole state is ignored.
    opened.on("state_diff", (diff) => state && setState(applyStateDiff(state, diff as StateDiff)));
    opened.on("store_event", (event) => {
      // The launcher's layer takes the size of its content, so there is always room.
      const [type] = event as [string];
      if (type === "resize-request" || type === "resize-to-theme-size") emit("resize_done", `${type}-done`);
    });
  }

  followVisibleArea(() => {
    // Only the mobile box depends on the visible area; on larger screens the style stays as
    // setState left it.
    if (state?.application.mobile) frame.style.cssText = getFrameStyle(state.application);
  });

  const reportPageState = () => emit("page_state", readPageState());
  // Resizing changes the measured size, focus and blur the focused flag, and visibilitychange
  // below the visible flag. Each report reads all four values anew.
  for (const type of ["resize", "focus", "blur"]) window.addEventListener(type, reportPageState);
  document.addEventListener("visibilitychange", reportPageState);
  document.addEventListener("mouseup", ({ target }) => {
    // Events from inside the shadow root arrive with the host as their target, so presses on the
    // launcher are left out. A press that leaves nothing selected sends an empty string.
    if (target !== launcherHost) emit("text_selection", String(getSelection() ?? "").trim());
  });
  // This event doesn't bubble, so it is listened for on the root element itself.
  document.documentElement.addEventListener("mouseleave", () => emit("exit_intent", undefined));

  // The connection is set up before the frame has its URL and enters the document, so the frame's
  // code can't run ahead of it. The page state comes last and wins over a key of the same name in
  // the data.
  connectToFrame({ frame, onConnected }, { ...methods, ...data, pageState: readPageState() });
  frame.src = url;
  document.body.append(launcherHost, frame, dialog, announcer);
}
