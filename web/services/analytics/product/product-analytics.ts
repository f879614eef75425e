import { logError } from "@/foundation/observability/log-error";
import {
  createSilentClient,
  type EventProperties,
  type TrackingPlanClient,
  withEventMethods,
} from "./tracking-plan-client";

export interface RecordedEvent {
  event: string;
  properties: EventProperties;
  /** In milliseconds since the epoch. */
  timestamp: number;
}

interface InitializeOptions {
  sdk: TrackingPlanClient;
  apiKey?: string;
  onInitialize?: () => unknown;
}

/** Holds the analytics client, so that screens can report events whether there is one or not. */
export function createProductAnalytics() {
  const silentClient = createSilentClient();
  let client: TrackingPlanClient | null = null;
  let isDisabled = false;
  let isRecording = false;
  let recordedEvents: RecordedEvent[] = [];

  const createRecorder = () =>
    withEventMethods(client ?? silentClient, (event, properties) => {
      recordedEvents.push({ event, properties, timestamp: Date.now() });
      client?.[event](properties);
    });

  return {
    initialize({ sdk, apiKey, onInitialize }: InitializeOptions): void {
      isDisabled = false;
      if (!apiKey) {
        console.warn("The key of product analytics is not set - skipping initialization");
        return;
      }
      client = sdk;
      try {
        onInitialize?.();
      } catch (error) {
        logError("Failed to initialize product analytics:", error);
      }
    },
    disable(): void {
      client = null;
      isDisabled = true;
    },
    /** Records every event from now on, for the debug console. */
    enableRecording(): void {
      isRecording = true;
    },
    getRecordedEvents: () => recordedEvents,
    resetRecordedEvents(): void {
      recordedEvents = [];
    },
    /** The current client. It can change, so don't keep a reference. */
    get sdk(): TrackingPlanClient {
      if (isDisabled) return silentClient;
      return isRecording ? createRecorder() : (client ?? silentClient);
    },
  };
}
