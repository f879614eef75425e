/*
 * Shows markup made elsewhere inside a shadow root and turns DOM events on it into plain data.
 * Each element lists its handlers by id in an attribute; a single set of listeners on the content
 * looks those ids up and passes them to onEvent. What can't wait for an answer from the frame,
 * such as preventing defaults, copying and enabling the send button, happens here during the
 * event. In the other direction, the returned methods patch the markup, call a few element methods
 * and read properties.
 */
import { EVENTS_ATTRIBUTE, FOCUS_ATTRIBUTE } from "../elements/static-attributes";
import type { ElementCall, ElementProperties, ElementQuery } from "../store/store-events.types";
import type { ElementSnapshot, LayerLabel, MarkupEvent } from "./host-protocol.types";
import { patchMarkup } from "./patch-markup";

const SAME_NAME = [
  "click",
  "keydown",
  "keyup",
  "submit",
  "mousedown",
  "mouseover",
  "mouseenter",
  "mouseleave",
  "touchstart",
  "touchmove",
  "touchend",
  "animationstart",
  "animationend",
  "transitionend",
  "load",
  "error",
  "scroll",
];
/** The name of each DOM event in the markup, which is React's. */
const EVENT_NAMES = {
  ...Object.fromEntries(SAME_NAME.map((type) => [type, type])),
  input: "change",
  focusin: "focus",
  focusout: "blur",
};
/**
 * A limit on what a call from the frame may do to an element; callMethod narrows setAttribute
 * further, to the style attribute.
 */
const CALLABLE_METHODS = new Set(["focus", "scrollTo", "scrollBy", "remove", "setAttribute"]);
const ARROW_KEYS = new Set(["ArrowLeft", "ArrowRight"]);

/**
 * An element can't be sent to the frame, so its measurements are taken at the time of the event.
 * The rectangle is turned into a plain object, and the optional fields are added only for the
 * element types that have them.
 */
function takeSnapshot(element: Element): ElementSnapshot {
  const { id, clientWidth, clientHeight, scrollLeft } = element;
  return {
    id,
    clientWidth,
    clientHeight,
    scrollLeft,
    rect: element.getBoundingClientRect().toJSON(),
    ...((element instanceof HTMLInputElement || element instanceof HTMLTextAreaElement) && { value: element.value }),
    ...(element instanceof HTMLImageElement && {
      naturalWidth: element.naturalWidth,
      naturalHeight: element.naturalHeight,
    }),
  };
}

/**
 * The cast covers several event types at once; a field that this event lacks is simply undefined.
 */
function readFields(event: Event): MarkupEvent["fields"] {
  const { type, key, shiftKey, clientX, clientY, animationName, touches, relatedTarget } = event as Event &
    Partial<KeyboardEvent & MouseEvent & AnimationEvent & TouchEvent>;
  return {
    type,
    key,
    shiftKey,
    clientX,
    clientY,
    animationName,
    touches: touches && [...touches].map(({ clientX, clientY }) => ({ clientX, clientY })),
    relatedTargetIsFocusTarget:
      relatedTarget instanceof Element && relatedTarget.hasAttribute("data-qtro-focus-target"),
  };
}

/**
 * With the attribute "click:a1;keydown:b2", the name "keydown" gives "b2". Including the colon in
 * the comparison keeps a name from matching a longer one that starts with it.
 */
function findHandlerId(element: Element, eventName: string): string | undefined {
  const entries = element.getAttribute(EVENTS_ATTRIBUTE)?.split(";");
  return entries?.find((entry) => entry.startsWith(`${eventName}:`))?.slice(eventName.length + 1);
}

interface LayerOptions {
  label: LayerLabel;
  onEvent: (event: MarkupEvent) => void;
  announce: (message: string) => void;
}

/** Shows the widget's markup in a shadow root of `host`, where no style leaks in or out, and reports its events. */
export function createMarkupLayer(host: HTMLElement, { label, onEvent, announce }: LayerOptions) {
  const root = host.attachShadow({ mode: "open" });
  // Browsers send "mouseenter" and "mouseleave" past a listener on the shadow root itself.
  const content = document.createElement("div");
  content.style.display = "contents";
  root.append(content);
  // Expects an id selector: "#field" looks up the id "field".
  const findElement = (selector: string) => root.getElementById(selector.slice(1));

  /** A send button follows its field at once, without a round trip to the widget's frame. */
  function updateBoundProperties(): void {
    for (const button of root.querySelectorAll<HTMLButtonElement>('[data-qtro-prop="disabled:!messageInput"]')) {
      // Whitespace alone counts as empty, and a button without a form or an input stays disabled.
      button.disabled = !button.form?.querySelector("input")?.value.trim();
    }
  }

  /** The frame may not write to the clipboard after a click that it never got. */
  function copy(target: Element): void {
    const data = target.closest<HTMLElement>('[data-qtro-action="copy"]')?.dataset;
    // Returns for a click outside a copy element, and also where the value to copy is empty.
    if (!data?.qtroActionValue) return;
    navigator.clipboard.writeText(data.qtroActionValue).then(
      () => data.qtroActionSuccess && announce(data.qtroActionSuccess),
      (error) => console.warn("Failed to copy:", error),
    );
  }

  function report(event: Event, eventName: string): void {
    const { target } = event;
    if (!(target instanceof Element)) return;
    const fields = readFields(event);
    // This has to happen during the event, as an answer from the frame would come too late: a
    // submit would already have navigated the host page.
    if (event.type === "submit" || (label === "lightbox" && ARROW_KEYS.has(fields.key ?? ""))) event.preventDefault();
    if (event.type === "input") updateBoundProperties();
    if (event.type === "click") copy(target);

    // A bubbling event is offered to each ancestor's handler, innermost first. One that doesn't
    // bubble, such as "load" or "mouseenter", concerns its target alone.
    const elements = event.bubbles ? event.composedPath().filter((node) => node instanceof Element) : [target];
    const path = elements.flatMap((element) => {
      const handlerId = findHandlerId(element, eventName);
      return handlerId ? [{ handlerId, element: takeSnapshot(element), isTarget: element === target }] : [];
    });
    // Events that no handler asks for aren't sent, which spares the frame most pointer and key
    // traffic.
    if (path.length > 0) onEvent({ layer: label, path, target: takeSnapshot(target), fields });
  }

  for (const [type, eventName] of Object.entries(EVENT_NAMES)) {
    // Capturing lets one listener on the content also see events that don't bubble. Touch
    // listeners are passive so that scrolling needn't wait for them; report never prevents a
    // touch's default.
    content.addEventListener(type, (event) => report(event, eventName), {
      capture: true,
      passive: type.startsWith("touch"),
    });
  }

  return {
    root,
    render(markup: string): void {
      const hadFocus = root.activeElement !== null;
      patchMarkup(content, markup);
      // The patch brings back the attributes from the markup, so the button's state is worked out
      // again from what the field now holds.
      updateBoundProperties();
      // If the patch removed the focused element, the focus moves to the element marked for it.
      // Focus that was outside the layer before is not drawn in.
      if (hadFocus && !root.activeElement) root.querySelector<HTMLElement>(`[${FOCUS_ATTRIBUTE}="true"]`)?.focus();
    },
    callMethod([selector, method, ...args]: ElementCall): void {
      // Checked before the lookup, so a forbidden call throws even where the element is missing. A
      // permitted call on a missing element does nothing.
      if (!CALLABLE_METHODS.has(method) || (method === "setAttribute" && args[0] !== "style")) {
        throw new Error(`"${method}" can't be called on the widget's markup.`);
      }
      const element = findElement(selector);
      if (element) Reflect.get(element, method).apply(element, args);
    },
    getProperties([selector, names]: ElementQuery): ElementProperties {
      const element = findElement(selector);
      // An element that is already gone gives an empty object, so the caller has to expect absent
      // properties.
      return element ? Object.fromEntries(names.map((name) => [name, Reflect.get(element, name)])) : {};
    },
  };
}
