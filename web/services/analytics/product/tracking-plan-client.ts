import { startCase } from "es-toolkit";
import { deferred } from "@/foundation/async/promise-utils";
import { logError } from "@/foundation/observability/log-error";
import { loadThirdPartyModule } from "@/foundation/third-party-scripts/load-third-party-module";
import type { TrackingPlanEvent } from "./tracking-plan-events";

type Value = string | number | boolean | null | undefined;
export type EventProperties = Record<string, Value | readonly Value[]>;

type TrackEvent = (properties?: EventProperties, options?: { extra?: EventProperties }) => void;
/** One method per event. None of them throws. */
export type TrackingPlan = Record<TrackingPlanEvent, TrackEvent>;

export interface AnalyticsEvent {
  event_type: string;
  event_properties?: EventProperties;
}

/** Enriches events before they are sent. */
export interface AnalyticsPlugin {
  name: string;
  type: "enrichment";
  setup: () => Promise<void>;
  execute: (event: AnalyticsEvent) => Promise<AnalyticsEvent>;
}

interface IdentifyOptions {
  /** The groups that the user belongs to, by group type. */
  groups?: Record<string, string[]>;
}

/** The exports of the configured analytics module. */
export interface AnalyticsProgram {
  load: (key: string, options?: { environment: string }) => Promise<void>;
  track: (eventType: string, properties: EventProperties) => void;
  identify: (userId: string | undefined, properties: object, options?: IdentifyOptions) => void;
  groupIdentify: (type: string, name: string, details: { userId: string; properties: object }) => void;
  add: (plugin: AnalyticsPlugin) => void;
}

interface ClientControls {
  load: (options: { environment: string }) => { promise: Promise<void> };
  readonly isLoaded: boolean;
  client: Pick<AnalyticsProgram, "add" | "groupIdentify">;
  identify: AnalyticsProgram["identify"];
}

export type TrackingPlanClient = TrackingPlan & ClientControls;

/**
 * Adds the tracking plan's event methods to a client. They are created on access, so that hundreds of event names stay
 * out of the bundle.
 */
export function withEventMethods(
  controls: ClientControls,
  send: (event: TrackingPlanEvent, properties: EventProperties) => void,
): TrackingPlanClient {
  return new Proxy(controls as TrackingPlanClient, {
    get(target, name, receiver) {
      // Promise resolution reads `then`, which must not become an event method.
      if (typeof name === "symbol" || name === "then" || name in target) return Reflect.get(target, name, receiver);
      const track: TrackEvent = (properties, options) => {
        try {
          send(name as TrackingPlanEvent, { ...properties, ...options?.extra });
        } catch (error) {
          logError(`Failed to track "${name}":`, error);
        }
      };
      return track;
    },
  });
}

/** Creates a no-op client. */
export function createSilentClient(): TrackingPlanClient {
  const controls: ClientControls = {
    load: () => ({ promise: Promise.resolve() }),
    isLoaded: false,
    client: { add() {}, groupIdentify() {} },
    identify() {},
  };
  return withEventMethods(controls, () => {});
}

/** Creates a client for the analytics module at the URL. Calls made before it has loaded are queued. */
export function createTrackingPlanClient({ moduleUrl, key }: { moduleUrl: string; key: string }): TrackingPlanClient {
  const program = deferred<AnalyticsProgram>();
  // The caller that loads the module handles the failure; queued events are dropped.
  program.promise.catch(() => {});
  const use = (action: (loaded: AnalyticsProgram) => void) =>
    void program.promise.then(action).catch((error) => logError("Analytics failed:", error));
  let isLoaded = false;

  async function load(options: { environment: string }): Promise<void> {
    try {
      const loaded = await loadThirdPartyModule<AnalyticsProgram>(moduleUrl);
      await loaded.load(key, options);
      isLoaded = true;
      program.resolve(loaded);
    } catch (error) {
      program.reject(error);
      throw error;
    }
  }

  const controls: ClientControls = {
    load: (options) => ({ promise: load(options) }),
    get isLoaded() {
      return isLoaded;
    },
    client: {
      add: (plugin) => use((loaded) => loaded.add(plugin)),
      groupIdentify: (...group) => use((loaded) => loaded.groupIdentify(...group)),
    },
    identify: (...user) => use((loaded) => loaded.identify(...user)),
  };
  return withEventMethods(controls, (event, properties) => use((loaded) => loaded.track(startCase(event), properties)));
}
