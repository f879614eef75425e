import { startCase } from "es-toolkit";
import { deferred } from "@/foundation/async/promise-utils";
import { loadThirdPartyModule } from "@/foundation/third-party-scripts/load-third-party-module";
import type { TrackingPlanEvent } from "./tracking-plan-events";

type Value = string | number | boolean | null | undefined;
export type EventProperties = Record<string, Value | readonly Value[]>;

type TrackEvent = (properties?: EventProperties, options?: { extra?: EventProperties }) => void;
/** One method for each event. None ever fails its caller. */
export type TrackingPlan = Record<TrackingPlanEvent, TrackEvent>;

export interface AnalyticsEvent {
  event_type: string;
  event_properties?: EventProperties;
}

/** Adds to events on their way out. */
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

/** What the module at the configured address exports. */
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
 * Puts the methods of the plan beside the client's own members. They are made when they are called: the plan has
 * hundreds of events, and no page needs their names.
 */
export function withEventMethods(
  controls: ClientControls,
  send: (event: TrackingPlanEvent, properties: EventProperties) => void,
): TrackingPlanClient {
  return new Proxy(controls as TrackingPlanClient, {
    get(target, name, receiver) {
      // A promise asks everything that it is given for "then".
      if (typeof name === "symbol" || name === "then" || name in target) return Reflect.get(target, name, receiver);
      const track: TrackEvent = (properties, options) => {
        try {
          send(name as TrackingPlanEvent, { ...properties, ...options?.extra });
        } catch (error) {
          console.error(`Failed to track "${name}":`, error);
        }
      };
      return track;
    },
  });
}

/** Takes every call and sends nothing. */
export function createSilentClient(): TrackingPlanClient {
  const controls: ClientControls = {
    load: () => ({ promise: Promise.resolve() }),
    isLoaded: false,
    client: { add() {}, groupIdentify() {} },
    identify() {},
  };
  return withEventMethods(controls, () => {});
}

/** Speaks with the analytics program at the address. What comes before it has loaded waits for it. */
export function createTrackingPlanClient({ moduleUrl, key }: { moduleUrl: string; key: string }): TrackingPlanClient {
  const program = deferred<AnalyticsProgram>();
  // Whoever loads the program hears of a failure; for the events that waited there is nothing left to do.
  program.promise.catch(() => {});
  const use = (action: (loaded: AnalyticsProgram) => void) =>
    void program.promise.then(action).catch((error) => console.error("Analytics failed:", error));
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
