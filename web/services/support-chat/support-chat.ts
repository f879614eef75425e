/*
 * Turns the chat's options into page-wide configuration and widget commands, and controls loading
 * and destroying its script. Creating a chat installs the command queue, writes the configuration
 * and queues handlers, visibility and customer data; nothing loads until init is called. Later
 * updates send their commands through the same queue object. Two local variables track whether the
 * script is loading and what is wanted after it, so that a destroy during loading is carried out
 * later.
 */
import { pick } from "es-toolkit";
import { installWidgetQueue, removeWidgetScript } from "./widget-queue";
import { forgetWidgetState, type WidgetState, widgetStateHandlers } from "./widget-state";

const EVENT_NAMES = {
  onReady: "ready",
  onAvailabilityChanged: "availability_changed",
  onVisibilityChanged: "visibility_changed",
  onCustomerStatusChanged: "customer_status_changed",
  onNewEvent: "new_event",
  onFormSubmitted: "form_submitted",
  onRatingSubmitted: "rating_submitted",
  onGreetingDisplayed: "greeting_displayed",
  onGreetingHidden: "greeting_hidden",
  onRichMessageButtonClicked: "rich_message_button_clicked",
} as const;

type HandlerName = keyof typeof EVENT_NAMES;
/**
 * Object.keys is typed as string[], hence the cast. The component picks its handler props by these
 * names too.
 */
export const HANDLER_NAMES = Object.keys(EVENT_NAMES) as HandlerName[];
/**
 * A never payload lets a handler declare whatever payload type it expects.
 */
export type WidgetEventHandlers = { [Name in HandlerName]?: (payload: never) => void };
export type SessionVariables = Record<string, string>;
type Visibility = WidgetState["visibility"];

export interface CustomerData {
  customerName?: string;
  customerEmail?: string;
}

export interface SupportChatOptions extends WidgetEventHandlers, CustomerData {
  scriptUrl: string;
  organizationId?: string;
  license?: string | number;
  group?: string | number;
  chatBetweenGroups?: boolean;
  visibility?: Visibility;
  sessionVariables?: SessionVariables;
  customIdentityProvider?: () => unknown;
}

const VISIBILITY_COMMANDS: Record<Visibility, string> = {
  hidden: "hide",
  minimized: "minimize",
  maximized: "maximize",
};

function configure(options: SupportChatOptions): void {
  const { organizationId, license, group, chatBetweenGroups, sessionVariables, customIdentityProvider } = options;
  window.__qtro ??= {};
  const configuration = window.__qtro;
  // A blank id counts as missing, so " " with license "12" sets license 12. An organizationId
  // takes precedence, and with neither the chat isn't created.
  if (organizationId?.trim()) configuration.organizationId = organizationId;
  else if (String(license ?? "").trim()) configuration.license = Number(license);
  else throw new Error("[QuintaroWidget] The license or organizationId property is required for initialization");
  // Compared with undefined, so that group 0 and a false chatBetweenGroups are passed on.
  if (group !== undefined) configuration.group = Number(group);
  if (chatBetweenGroups !== undefined) configuration.chat_between_groups = chatBetweenGroups;
  if (sessionVariables) {
    configuration.params = Object.entries(sessionVariables).map(([name, value]) => ({ name, value }));
  }
  if (customIdentityProvider) configuration.custom_identity_provider = customIdentityProvider;
  configuration.integration_name = "ruxo-app-support";
}

/** The chat with the support team: the product's own customer widget, inside the application. */
export function createSupportChat(options: SupportChatOptions) {
  const widget = installWidgetQueue(options.scriptUrl);
  configure(options);
  let isLoading = false;
  // The last of init and destroy wins: calling init again while loading cancels a pending destroy.
  let desiredState: "unknown" | "loaded" | "destroyed" = "unknown";
  let handlers: WidgetEventHandlers = {};

  function updateVisibility(visibility: Visibility | undefined): void {
    if (visibility) widget.call(VISIBILITY_COMMANDS[visibility]);
  }
  function updateCustomerData({ customerName, customerEmail }: CustomerData): void {
    // An empty string is sent; only undefined is skipped.
    if (customerName !== undefined) widget.call("set_customer_name", customerName);
    if (customerEmail !== undefined) widget.call("set_customer_email", customerEmail);
  }
  function forEachHandler(use: (event: string, handler: (payload: never) => void) => void): void {
    for (const name of HANDLER_NAMES) {
      const handler = handlers[name];
      if (handler) use(EVENT_NAMES[name], handler);
    }
  }
  function updateEventHandlers(next: WidgetEventHandlers): void {
    // Needs the old handlers, since off is given the same function that on was, so it must run
    // before they are replaced.
    forEachHandler(widget.off);
    handlers = pick(next, HANDLER_NAMES);
    forEachHandler(widget.on);
  }
  function destroy(): void {
    desiredState = "destroyed";
    // A widget can't be destroyed while loading; it is destroyed once it has loaded.
    if (isLoading) return;
    for (const [event, handler] of Object.entries(widgetStateHandlers)) widget.off(event, handler);
    forgetWidgetState();
    removeWidgetScript();
    // Must precede the reset of _h below, or the command would be queued for the next script.
    widget.call("destroy");
    // Commands from now on are for the next script.
    widget._h = null;
  }

  for (const [event, handler] of Object.entries(widgetStateHandlers)) widget.on(event, handler);
  updateVisibility(options.visibility);
  updateEventHandlers(options);
  updateCustomerData(options);

  return {
    init(): void {
      desiredState = "loaded";
      if (isLoading) return;
      window.QTRO_API ??= {};
      window.QTRO_API.on_after_load = () => {
        // Cleared first, because destroy returns early while it is set.
        isLoading = false;
        if (desiredState === "destroyed") destroy();
        desiredState = "unknown";
      };
      isLoading = true;
      widget.init();
    },
    destroy,
    updateVisibility,
    updateCustomerData,
    updateEventHandlers,
    updateSessionVariables(variables: SessionVariables | undefined): void {
      if (variables) widget.call("update_session_variables", variables);
    },
    hideGreeting: () => widget.call("hide_greeting"),
  };
}
