/*
 * Posts analytics events to one HTTP address, a request per event, without batching or retrying.
 * An event goes from a public method through the opt-out check and the plugins, then leaves as
 * JSON, and the returned promise carries the response's status. Sending and flushing share the set
 * of running requests, so a caller can wait for what has been started.
 */
import { net } from "electron";
import type { AnalyticsProperties } from "../contract";

export interface AnalyticsEvent {
  event_type: string;
  event_properties?: AnalyticsProperties;
}

/** An event's metadata. */
export interface EventOptions {
  user_id?: string;
  device_id?: string;
  groups?: Record<string, string>;
  time?: number;
  app_version?: string;
  platform?: string;
  os_name?: string;
  os_version?: string;
}

export type SentEvent = AnalyticsEvent & EventOptions;

export interface EnrichmentPlugin {
  name: string;
  enrich: (event: SentEvent) => SentEvent;
}

/** The service's response; none when nothing was sent. */
export type Delivery = { code: number } | undefined;

export interface AnalyticsClient {
  add: (plugin: EnrichmentPlugin) => void;
  track: (event: AnalyticsEvent, options?: EventOptions) => Promise<Delivery>;
  identify: (properties: AnalyticsProperties, options?: EventOptions) => Promise<Delivery>;
  identifyGroup: (properties: AnalyticsProperties, options: EventOptions) => Promise<Delivery>;
  setOptOut: (isOut: boolean) => void;
  flush: () => Promise<void>;
}

export interface ClientConfiguration {
  /** Where the events go. */
  address: string;
  timeoutMs: number;
}

/** Sends each event at once, since a desktop application may end at any moment. */
export function createAnalyticsClient(key: string, { address, timeoutMs }: ClientConfiguration): AnalyticsClient {
  const plugins: EnrichmentPlugin[] = [];
  const onTheWay = new Set<Promise<Delivery>>();
  let isOptedOut = false;

  async function post(event: SentEvent): Promise<Delivery> {
    const { status } = await net.fetch(address, {
      method: "POST",
      headers: { "Content-Type": "application/json" },
      body: JSON.stringify({ api_key: key, events: [event] }),
      signal: AbortSignal.timeout(timeoutMs),
    });
    // An error status such as 500 resolves here too; only a network failure or the timeout
    // rejects. Callers must look at the code.
    return { code: status };
  }

  async function send(event: SentEvent): Promise<Delivery> {
    if (isOptedOut) return undefined;
    // Each plugin gets the result of the one added before it, so the order of the add calls
    // matters.
    const request = post(plugins.reduce((enriched, plugin) => plugin.enrich(enriched), event));
    onTheWay.add(request);
    try {
      return await request;
    } finally {
      onTheWay.delete(request);
    }
  }

  return {
    add: (plugin) => void plugins.push(plugin),
    // A time in the options replaces the current one, so a delayed event keeps its own moment. A
    // time key holding undefined would replace it as well, so callers must leave the key out.
    track: (event, options) => send({ time: Date.now(), ...options, ...event }),
    identify: (properties, options) => send({ ...options, event_type: "$identify", event_properties: properties }),
    identifyGroup: (properties, options) =>
      send({ ...options, event_type: "$groupidentify", event_properties: properties }),
    setOptOut(isOut) {
      isOptedOut = isOut;
    },
    async flush() {
      // Waits for the requests running at the time of the call, and a failed one doesn't make it
      // reject.
      await Promise.allSettled(onTheWay);
    },
  };
}
