/*
 * Builds the object through which the host reports analytics: a method for each named event, and
 * general calls around a client that exists only after loading. Until then, tracking and
 * identifying log an error and send nothing. The named methods pass through the general track
 * function, which adds the user id; they look the user up at the moment of the call, while the
 * general calls take it as an argument.
 */
import type { AnalyticsProperties, HostEnvironment } from "../contract";
import { getHostConfig } from "../launch/host-config";
import {
  type AnalyticsClient,
  type AnalyticsEvent,
  type ClientConfiguration,
  createAnalyticsClient,
  type Delivery,
  type EventOptions,
} from "./analytics-client";
import { createContextPlugin } from "./event-context";

export const DesktopEvent = {
  appCrashed: "app_crashed",
  appLaunched: "app_launched",
  loggedIn: "logged_in",
  menuAutoAwayChanged: "menu_auto_away_changed",
  menuAutoLoginChanged: "menu_auto_login_changed",
  menuUpdateButtonClicked: "menu_update_button_clicked",
  rendererUnresponsive: "renderer_unresponsive",
  updateApplicationButtonClicked: "update_application_button_clicked",
  updateAvailableShown: "update_available_shown",
  updateDismissed: "update_dismissed",
  updateDownloaded: "update_downloaded",
  updateInstallCompleted: "update_install_completed",
  updateInstallFailed: "update_install_failed",
  updateInstallStarted: "update_install_started",
} as const;

/**
 * Derived from the event names, so a new name gets its method without further code.
 */
type EventMethods = Record<keyof typeof DesktopEvent, (properties?: AnalyticsProperties) => void>;

const DEFAULT_CONFIGURATION = { timeoutMs: 10_000 };

interface LoadOptions {
  disabled?: boolean;
  client?: { apiKey?: string; configuration?: Partial<ClientConfiguration> } | { instance: AnalyticsClient };
  /** Supplies the key and URL when the client options don't. */
  environment?: HostEnvironment;
}

/** The events that the host reports, and the client that carries them. */
export interface DesktopTrackingPlan extends EventMethods {
  /** Returns whether a client is now available. */
  load: (options: LoadOptions) => Promise<boolean>;
  identify: (userId: string | undefined, properties: AnalyticsProperties, options?: EventOptions) => Promise<Delivery>;
  track: (userId: string | undefined, event: AnalyticsEvent, options?: EventOptions) => Promise<Delivery>;
  flush: () => Promise<void>;
  readonly client: AnalyticsClient | null;
  readonly isLoaded: boolean;
}

function createClient({ client, environment }: LoadOptions): AnalyticsClient | null {
  // A ready instance is used as it is, without the context plugin, and the environment is ignored.
  if (client && "instance" in client) return client.instance;
  const deployed = environment && getHostConfig(environment).productAnalytics;
  // Key and address fall back to the deployed settings separately, so client options may supply
  // just one of them.
  const key = client?.apiKey ?? deployed?.key;
  const address = client?.configuration?.address ?? deployed?.address;
  if (!key || !address) return null;
  // The address comes last because the configuration may lack it. A configured timeout replaces
  // the default: 500 gives 500, and none gives 10,000.
  const instance = createAnalyticsClient(key, { ...DEFAULT_CONFIGURATION, ...client?.configuration, address });
  instance.add(createContextPlugin());
  return instance;
}

export function createTrackingPlan(getUserId: () => string | undefined): DesktopTrackingPlan {
  let client: AnalyticsClient | null = null;
  let isDisabled = false;

  function getActiveClient(): AnalyticsClient | null {
    // A missing client is logged, while a disabled plan gives null quietly. In both cases the
    // callers resolve to undefined.
    if (!client) console.error("Desktop analytics was not initialised");
    return isDisabled ? null : client;
  }

  // The given user replaces one in the options; without a user, the options pass unchanged.
  const addUser = (userId: string | undefined, options: EventOptions = {}): EventOptions =>
    userId ? { ...options, user_id: userId } : options;

  const track: DesktopTrackingPlan["track"] = async (userId, event, options) =>
    getActiveClient()?.track(event, addUser(userId, options));

  function createMethod(event_type: string) {
    return (event_properties?: AnalyticsProperties) => {
      // Callers get no promise, so a rejection has to be caught here or it would go unhandled.
      track(getUserId(), { event_type, event_properties }).catch((error) => {
        console.error(`Failed to track ${event_type}:`, error);
      });
    };
  }
  // For instance, appCrashed becomes a method that sends "app_crashed". The cast is needed because
  // building from entries loses the method names in the type.
  const methods = Object.fromEntries(
    Object.entries(DesktopEvent).map(([method, name]) => [method, createMethod(name)]),
  ) as unknown as EventMethods;

  return {
    ...methods,
    async load(options) {
      // Set before the check for a client, so a repeated load keeps the client but still changes
      // whether the plan is disabled.
      isDisabled = options.disabled ?? false;
      if (client) {
        console.warn("Desktop analytics is already initialised; load it once, at start");
        return true;
      }
      client = createClient(options);
      if (!client) console.error("Loading desktop analytics needs an environment, a client key or a client instance");
      return client !== null;
    },
    identify: async (userId, properties, options) => getActiveClient()?.identify(properties, addUser(userId, options)),
    track,
    async flush() {
      if (client && !isDisabled) await client.flush();
    },
    // A getter, as is isLoaded, so that holders of the plan see the client once it is loaded.
    get client() {
      return client;
    },
    get isLoaded() {
      return client !== null;
    },
  };
}
